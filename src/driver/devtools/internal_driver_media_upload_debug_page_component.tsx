import { useEffect, useState } from 'react';
import { ScrollView } from 'react-native';
import { globalError } from '#core/store/global_actions.ts';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalRowComponent } from '#design_system/rows/global_row_component.tsx';
import { mediaLibrary } from '#driver/media_uploads/library/media_library_commands.ts';
import type { DriverMediaUploadRecord } from '#driver/media_uploads/media_upload_types.ts';
import { DriverMediaUploadState, DriverMediaUploadType } from '#driver/media_uploads/media_upload_types.ts';
import { DevtoolsPageFrame } from '#internal/devtools/devtools_frames.tsx';
import { popNavigationCallback } from '#navigation/navigation_actions.ts';

interface Props {
  readonly goBack: () => void;
  readonly reportError: (error: unknown) => void;
}

function MediaUploadDebugPage({ goBack, reportError }: Props) {
  const [records, setRecords] = useState<readonly DriverMediaUploadRecord[]>([]);
  useEffect(() => {
    mediaLibrary.getPendingUploads().then(setRecords, reportError);
  }, [reportError]);
  return (
    <DevtoolsPageFrame goBack={goBack} testID="InternalDriverMediaUploadDebugPage" title="Driver Media Uploads">
      <ScrollView>
        {records.map((record) => (
          <UploadRow key={record.uuid} {...record} />
        ))}
      </ScrollView>
    </DevtoolsPageFrame>
  );
}

function UploadRow(record: DriverMediaUploadRecord) {
  const kind = `${nameOf(DriverMediaUploadState, record.state)} ${nameOf(DriverMediaUploadType, record.type)}`;
  return (
    <GlobalRowComponent
      header={`${kind} - ${new Date(record.createdAtMs).toISOString()}`}
      subheaders={[
        record.contentType,
        `driver: ${record.driverId} in org: ${record.orgId}`,
        ' ',
        `s3://${record.s3BucketName ?? ''}/${record.s3ObjectKey ?? ''}`,
      ]}
    />
  );
}

function nameOf(enumeration: Readonly<Record<string, number>>, value: number): string | undefined {
  return Object.keys(enumeration).find((name) => enumeration[name] === value);
}

/** The pictures that the phone still holds for the backend, as they were when the page opened. */
export const InternalDriverMediaUploadDebugPageComponent = makeConnectedComponent({
  name: 'InternalDriverMediaUploadDebugPage',
  component: MediaUploadDebugPage,
  selectors: {},
  mapDispatchToProps: { goBack: popNavigationCallback, reportError: globalError },
  mocks: { goBack: [() => {}] },
});
