/*
 * Shows one finished DVIR for reading: general facts, walkaround photos, vehicle and trailer
 * defects, then safety, mechanic notes and signatures. The report and the organization's settings
 * come from the store, and DriverDvirShowPage passes them down to Report only when a report is
 * found. Report obtains a photo lookup from one hook and shares it with the walkaround and defect
 * sections, which turn photo uuids into image addresses. Nothing here edits the report; the one
 * action is going back.
 */
import { ScrollView, StyleSheet } from 'react-native';
import { selectDriverOrgName } from '#accounts/driver_current_drivers_selectors.ts';
import { GlobalMultiImageSelectRowComponent } from '#design_system/capture/global_multi_image_select_row_component.tsx';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalSectionComponent } from '#design_system/layout/global_section_component.tsx';
import { GlobalSectionHeaderComponent } from '#design_system/layout/global_section_header_component.tsx';
import { GlobalNavbarComponent } from '#design_system/navigation_bars/global_navbar_component.tsx';
import { GlobalPageComponent } from '#design_system/pages/global_page_component.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { GlobalRowComponent } from '#design_system/rows/global_row_component.tsx';
import { GlobalDistanceTextComponent } from '#design_system/text_inputs/global_distance_text_component.tsx';
import { distances } from '#design_system/tokens/spacing_constants.ts';
import {
  selectDriverDvirDistanceLocaleId,
  selectDriverDvirShouldShowOrgName,
} from '#driver/dvirs/form/dvir_settings_selectors.ts';
import type { DvirSafetyResolutionStatus } from '#driver/dvirs/model/dvir_constants.ts';
import { dvirInspectionTypeToTranslationId } from '#driver/dvirs/model/dvir_constants.ts';
import { mockDvirListEntry } from '#driver/dvirs/model/dvir_mocks.ts';
import type { DvirListEntry, ListedDvirDefect } from '#driver/dvirs/model/dvir_report_types.ts';
import { DriverDvirSignaturesComponent } from '#driver/dvirs/pages/driver_dvir_signatures_component.tsx';
import { useDvirReportPhotos } from '#driver/dvirs/pages/dvir_report_photos.tsx';
import {
  selectDriverDvirInformationForDvirShow,
  selectDriverDvirScheduleNameForDvirShow,
} from '#driver/dvirs/reports/driver_dvirs_selectors.ts';
import { DriverDvirDefectRow } from '#driver/dvirs/rows/driver_dvir_defect_row_component.tsx';
import { driverDvirCommonStyles } from '#driver/dvirs/rows/dvir_style_constants.ts';
import type { DriverMediaByUuid } from '#driver/media_uploads/media_upload_types.ts';
import { selectDriverMediaUploads } from '#driver/media_uploads/queue/driver_media_upload_selectors.ts';
import {
  selectDriverOrgLocaleIsCA,
  selectDriverOrgLocaleIsGB,
} from '#driver/organization/driver_organization_selectors.ts';
import { selectDriverCurrentDvirRouteParamsForShow } from '#driver/routes/driver_route_params_selectors.ts';
import { selectDriverHasUseDriverMediaUploadQueue } from '#frame/feature_flags/driver_features_selectors.ts';
import { globalDistanceGetUnit } from '#localization/distances.ts';
import type { TranslateProps } from '#localization/localization_context.tsx';
import { withTranslate } from '#localization/with_translate.tsx';
import { popNavigationCallback } from '#navigation/navigation_actions.ts';

interface Props extends TranslateProps {
  /**
   * Undefined when the selector finds no report for the route; the page then draws its bar alone.
   */
  readonly dvir: DvirListEntry | undefined;
  readonly templateSchedule: string | undefined;
  readonly localeId: string;
  readonly orgName: string | undefined;
  readonly shouldShowOrgName: boolean;
  readonly hasGbLocale: boolean;
  readonly hasCaLocale: boolean;
  readonly useQueue: boolean;
  readonly mediaUploads: DriverMediaByUuid;
  readonly onPressBack: () => void;
}

/**
 * Narrows dvir to a present report, so the parts below the page need no check of their own.
 */
type ReportProps = Props & { readonly dvir: DvirListEntry };
/**
 * Taken from the hook's return type, so the sections follow any change in the lookup's signature.
 */
type FindPhoto = ReturnType<typeof useDvirReportPhotos>;

/**
 * Typed as a full Record, so a new safety status fails to compile until it has a text here.
 */
const safetyTexts: Readonly<Record<DvirSafetyResolutionStatus, string>> = {
  safe: 'dvir-label-safe-to-operate',
  resolved: 'reusable-adjectiveSentenceCase-resolved',
  unsafe: 'reusable-adjectiveSentenceCase-unsafe',
};

/** The bar stays where the report has left the list: it is the way back. */
function DriverDvirShowPage({ dvir, ...props }: Props) {
  // Report is a separate component because its hook needs a report, and a hook may not be called
  // conditionally. The key makes a different report mount afresh, so no hook state or scroll
  // position carries over from the one before. It uses the creation time, as waiting reports share
  // the id 0.
  return (
    <GlobalPageComponent testID="DriverDvirShowPage">
      <GlobalNavbarComponent
        leftButton="<"
        leftButtonOnPress={props.onPressBack}
        title={props.translate('dvir-label')}
      />
      {dvir && <Report key={dvir.createdAtMs} {...props} dvir={dvir} />}
    </GlobalPageComponent>
  );
}

function Report(props: ReportProps) {
  const { dvir, translate } = props;
  // Called once for the whole report, so the walkaround and both defect sections resolve their
  // photos through the same lookup.
  const findPhoto = useDvirReportPhotos(dvir, props.useQueue, props.mediaUploads);
  // The sections follow different rules. Walkaround needs at least one photo, and the vehicle's
  // defects need a vehicle name. The trailer's appear for a name or for any defect, so a report
  // with an empty trailerName and one trailer defect still shows it. A named vehicle or trailer
  // without defects keeps its heading with no rows beneath, while the safety section is always
  // drawn.
  return (
    <ScrollView>
      <General {...props} />
      {dvir.walkaroundPhotos.length > 0 && <Walkaround {...props} findPhoto={findPhoto} />}
      {dvir.vehicleName ? (
        <Defects
          defects={dvir.annotatedVehicleDefects}
          findPhoto={findPhoto}
          title={translate('dvir-label-vehicleDefects')}
        />
      ) : null}
      {(dvir.trailerName !== '' || dvir.trailerDefects.length > 0) && (
        <Defects
          defects={dvir.annotatedTrailerDefects}
          findPhoto={findPhoto}
          title={translate('dvir-label-trailerDefects')}
        />
      )}
      <GlobalSectionComponent>
        <GlobalSectionHeaderComponent title={translate('reusable-noun-safety')} />
        <GlobalViewComponent style={driverDvirCommonStyles.inset}>
          <GlobalTextComponent fontSize="regular" id={safetyTexts[dvir.safetyResolution]} testID="driver-dvir-safety" />
        </GlobalViewComponent>
        {dvir.mechanicNotes !== '' && (
          <GlobalRowComponent header={translate('dvir-label-mechanicNotes')} subheaders={[dvir.mechanicNotes]} />
        )}
        <DriverDvirSignaturesComponent
          dvir={dvir}
          hasCaLocale={props.hasCaLocale}
          hasGbLocale={props.hasGbLocale}
          templateSchedule={props.templateSchedule}
        />
      </GlobalSectionComponent>
    </ScrollView>
  );
}

/**
 * The remaining props are gathered again under the name props, which here lacks dvir, localeId and
 * translate.
 */
function General({ dvir, localeId, translate, ...props }: ReportProps) {
  // Each pair is a translation id and its value, in the order shown on screen. The id also serves
  // as the React key, so it must stay unique; the two organization ids are alternatives and never
  // meet. With the organization name switched off its value is false, which removes the row just
  // as a missing name does.
  const rows = [
    ['dvir-label-inspectionType', translate(dvirInspectionTypeToTranslationId[dvir.inspectionType])],
    ['dvir-label-vehicleVin', dvir.vin],
    [props.hasCaLocale ? 'dvir-label-orgNameCa' : 'dvir-label-orgName', props.shouldShowOrgName && props.orgName],
    ['dvir-label-driverName', dvir.authorDriver?.name],
    ['reusable-noun-vehicle', dvir.vehicleName],
    ['reusable-noun-trailer', dvir.trailerName],
    ['dvir-label-vehicleLicensePlate', dvir.licensePlate],
    ['dvir-label-vehicleLocation', dvir.address],
  ] as const;
  // Rows with an empty, undefined or false value are skipped, so a report without a licence plate
  // has no blank line for it. An odometer of 0 counts as no reading. Other readings are stored in
  // metres and shown by the distance component for the given locale, with the unit named in the
  // heading.
  return (
    <GlobalSectionComponent>
      {rows.map(([id, value]) =>
        value ? <GlobalRowComponent key={id} header={translate(id)} subheaders={[value]} /> : null,
      )}
      {dvir.odometerMeters !== 0 && (
        <GlobalViewComponent style={[driverDvirCommonStyles.inset, styles.odometer]}>
          <GlobalTextComponent
            fontSize="large"
            fontWeight="medium"
            id="dvir-label-odometerReading"
            variables={{ unit: globalDistanceGetUnit(localeId) }}
          />
          <GlobalDistanceTextComponent fontSize="regular" locale={localeId} valueMeters={dvir.odometerMeters} />
        </GlobalViewComponent>
      )}
    </GlobalSectionComponent>
  );
}

function Walkaround({ dvir, findPhoto, translate }: ReportProps & { readonly findPhoto: FindPhoto }) {
  // A photo whose address is not found keeps its place and name with an undefined image, so the
  // number and order of the slots still match the report.
  const images = dvir.walkaroundPhotos.map(({ uuid, name }) => {
    const uri = findPhoto(uuid);
    return { name, image: uri ? { uri } : undefined };
  });
  return (
    <GlobalSectionComponent>
      <GlobalSectionHeaderComponent title={translate('dvir-label-walkaround')} />
      <GlobalViewComponent style={driverDvirCommonStyles.photoRow} testID="driver-dvir-walkaround-photos">
        <GlobalMultiImageSelectRowComponent images={images} />
      </GlobalViewComponent>
    </GlobalSectionComponent>
  );
}

/**
 * Serves vehicle and trailer alike; the caller decides whether the section appears and which
 * annotated list it gets.
 */
function Defects({
  title,
  defects,
  findPhoto,
}: {
  readonly title: string;
  readonly defects: readonly ListedDvirDefect[];
  readonly findPhoto: FindPhoto;
}) {
  // Each defect is copied with its photo uuids replaced by addresses, which leaves the report from
  // the store unchanged. An address may be undefined here, and the photo entry is kept all the
  // same. Every row is passed lastRow, not just the final one.
  return (
    <GlobalSectionComponent>
      <GlobalSectionHeaderComponent title={title} />
      <GlobalViewComponent style={styles.defects}>
        {defects.map((defect, place) => (
          <DriverDvirDefectRow
            // biome-ignore lint/suspicious/noArrayIndexKey: a signed report keeps its order, and all its defects have the id 0 while it waits
            key={place}
            defect={{ ...defect, photos: defect.photos.map(({ uuid }) => ({ uri: findPhoto(uuid) })) }}
            lastRow
            resolutionStatus={defect.resolutionStatus}
          />
        ))}
      </GlobalViewComponent>
    </GlobalSectionComponent>
  );
}

const styles = StyleSheet.create({
  odometer: { paddingVertical: distances.regular },
  defects: { paddingBottom: distances.small },
});

/**
 * Freezing keeps the last drawn report in view during the closing transition; otherwise the
 * selectors would lose the report once the route drops its dvirId, and the page would shrink to
 * its bar. The undefined entry among the dvir mocks covers that bar-only state.
 */
export const DriverDvirShowPageComponent = makeConnectedComponent({
  name: 'DriverDvirShowPage',
  component: withTranslate(DriverDvirShowPage),
  selectors: {
    dvir: selectDriverDvirInformationForDvirShow,
    templateSchedule: selectDriverDvirScheduleNameForDvirShow,
    localeId: selectDriverDvirDistanceLocaleId,
    orgName: selectDriverOrgName,
    shouldShowOrgName: selectDriverDvirShouldShowOrgName,
    hasGbLocale: selectDriverOrgLocaleIsGB,
    hasCaLocale: selectDriverOrgLocaleIsCA,
    useQueue: selectDriverHasUseDriverMediaUploadQueue,
    mediaUploads: selectDriverMediaUploads,
  },
  mapDispatchToProps: { onPressBack: popNavigationCallback },
  // While it slides away the route names no report any more.
  shouldFreezeComponent: (state) => selectDriverCurrentDvirRouteParamsForShow(state).dvirId === undefined,
  mocks: {
    dvir: [mockDvirListEntry, undefined],
    templateSchedule: ['Schedule 1'],
    localeId: ['us', 'ca'],
    orgName: ['Lakeside Haulage'],
    shouldShowOrgName: [false, true],
    hasGbLocale: [false, true],
    hasCaLocale: [false, true],
    useQueue: [true],
    mediaUploads: [{}],
  },
});
