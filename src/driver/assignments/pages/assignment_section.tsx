import type { ReactNode } from 'react';
import { GlobalHorizontalDividerComponent } from '#design_system/layout/global_horizontal_divider_component.tsx';
import { GlobalSectionHeaderComponent } from '#design_system/layout/global_section_header_component.tsx';

interface Props {
  /** Absent in a wizard, whose bar says what the step is about. */
  readonly title: string | undefined;
  readonly children?: ReactNode;
}

export function AssignmentSection({ title, children }: Props) {
  return (
    <>
      {title && <GlobalSectionHeaderComponent title={title} />}
      {children}
      <GlobalHorizontalDividerComponent />
    </>
  );
}
