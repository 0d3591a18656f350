import { makeDumbComponent } from '#design_system/component_factory.tsx';
import type { TrailerListSectionTitle } from '#driver/trailers/driver_trailers_types.ts';
import { DriverListNoteComponent } from '#driver/vehicles/driver_list_note_component.tsx';
import type { TranslateProps } from '#localization/localization_context.tsx';
import type { TranslationKey } from '#localization/translations/english.ts';
import { withTranslate } from '#localization/with_translate.tsx';

interface Props {
  readonly type: TrailerListSectionTitle;
}

const notes: Readonly<Partial<Record<TrailerListSectionTitle, TranslationKey>>> = {
  trySearching: 'vehiclePicker-label-trySearchingByName',
  noneSelected: 'trailerPicker-label-youHaveNothingSelected',
};

function DriverTrailerListEmptyState({ type, translate }: Props & TranslateProps) {
  return (
    <DriverListNoteComponent id={notes[type]} variables={{ assetName: translate('reusable-nounLowerCase-trailers') }} />
  );
}

export const DriverTrailerListEmptyStateComponent = makeDumbComponent<Props>({
  name: 'DriverTrailerListEmptyState',
  component: withTranslate(DriverTrailerListEmptyState),
  mocks: { type: ['trySearching', 'noneSelected'] },
});
