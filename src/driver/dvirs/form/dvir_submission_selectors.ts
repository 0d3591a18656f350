/*
 * Turns the finished form into the variables of the mutation that creates the report. The selector
 * gathers the organization, driver, target and template, and yields undefined until the parts it
 * insists on are there. Helpers then describe what was inspected, list the defects that were found
 * and reduce photos to references. Beside the variables it returns the driver's name and the
 * template's defect types, which are not part of the report input.
 */
import { selectDriverGroupId, selectDriverOrgId } from '#accounts/driver_auth_selectors.ts';
import { selectDriverCurrentDriver, selectDriverLanguage } from '#accounts/driver_current_drivers_selectors.ts';
import { mapValues } from '#core/store/actions.ts';
import { createSelector } from '#core/store/selectors.ts';
import { selectDriverDvirForm } from '#driver/dvirs/form/dvir_form_selectors.ts';
import type { DvirFormState } from '#driver/dvirs/form/dvir_form_state.ts';
import { selectDriverCurrentTargetTemplate, selectDriverDvirTarget } from '#driver/dvirs/form/dvir_target_selectors.ts';
import { catalogueTypeOfKey } from '#driver/dvirs/model/defect_annotations.ts';
import { DvirTargetType, VehicleSafety } from '#driver/dvirs/model/dvir_constants.ts';
import type { DvirFormDefects, DvirFormImage, DvirTarget } from '#driver/dvirs/model/dvir_form_types.ts';
import type {
  DvirDefectInput,
  DvirInput,
  DvirPhotoReference,
  DvirVariablesWithMetadata,
} from '#driver/dvirs/model/dvir_report_types.ts';
import { selectGlobalNowMsWithSecondsPrecision } from '#frame/clocks/heartbeat_selectors.ts';
import { translate } from '#localization/translate.ts';

/** It changes every second, with the time of the signature: the certifying command reads it, and no screen may. */
export const selectDriverCreateDvirMutationVariables = createSelector(
  'selectDriverCreateDvirMutationVariables',
  selectDriverOrgId,
  selectDriverGroupId,
  selectDriverDvirForm,
  selectDriverCurrentTargetTemplate,
  selectDriverDvirTarget,
  selectDriverCurrentDriver,
  selectGlobalNowMsWithSecondsPrecision,
  selectDriverLanguage,
  (orgId, groupId, form, template, target, driver, nowMs, language): DvirVariablesWithMetadata | undefined => {
    // Without any one of these no report can be made. A missing template is no obstacle: its uuid
    // and version are then sent as null.
    if (!orgId || !groupId || !target || !form.vehicleSafety || !driver?.id) return undefined;
    // An undefined location leaves the address out altogether, while a blank one is sent as an
    // empty string. Whether defects need correction follows from the driver's verdict on safety
    // alone, not from how many he marked. Walkaround slots without an image are left out, and the
    // others are named in the driver's language.
    const dvir: DvirInput = {
      ...describeTarget(form, target),
      dvirTemplateUuid: template?.metadata.uuid ?? null,
      dvirTemplateVersion: template?.metadata.currentVersion ?? null,
      inspectionType: form.inspectionType,
      ...(form.location !== undefined && { address: form.location.trim() }),
      defectsNeedCorrection: form.vehicleSafety === VehicleSafety.unsafe,
      vehicleDefects: makeDefectInputs(form.vehicleDefects),
      trailerDefects: makeDefectInputs(form.trailerDefects),
      walkaroundPhotos: form.walkaroundPhotos.flatMap(({ id, image }) =>
        image ? [{ ...referTo(image), name: translate(language, id) }] : [],
      ),
      authorDriverId: driver.id,
      createdAtMs: form.startFormTime,
      authorSignedAtMs: nowMs,
      previousDefectsCorrected: false,
      previousDefectsIgnored: false,
      resolvedDefectIds: [...form.resolvedPreviousDefectIds],
    };
    // The defect types cover every answer, even those without a defect, and are null where the
    // template has no type with that uuid. A key found in both lists loses nothing by the merge,
    // since the lookup goes by the key alone.
    return {
      variables: { orgId, groupId, dvirs: [dvir] },
      driverName: driver.name ?? '',
      defectTypes: mapValues((_, key) => template?.defectTypes.find(({ uuid }) => uuid === key) ?? null, {
        ...form.vehicleDefects,
        ...form.trailerDefects,
      }),
    };
  },
);

/**
 * A trailer with id 7 gives vehicleId 0 and trailerDeviceId 7; any other target with id 7 gives
 * vehicleId 7 and null. A typed trailer name wins over the trailer's own. The odometer is sent in
 * whole meters, 1234.6 as 1235, and a missing reading as 0.
 */
function describeTarget(form: DvirFormState, { type, instanceId, instanceName }: DvirTarget) {
  const isTrailer = type === DvirTargetType.trailer;
  return {
    vehicleId: isTrailer ? 0 : instanceId,
    trailerDeviceId: isTrailer ? instanceId : null,
    trailerName: form.trailerName?.trim() || (isTrailer ? instanceName : ''),
    licensePlate: form.licensePlate?.trim() ?? '',
    vin: form.vin || null,
    odometerMeters: Math.round(form.odometerMeters ?? 0),
  };
}

function makeDefectInputs(answers: DvirFormDefects): readonly DvirDefectInput[] {
  return Object.entries(answers)
    .filter(([, { hasDefect }]) => hasDefect)
    .map(([key, { comment = '', photos }]) => {
      // The key of an answer is of one of two kinds. If it belongs to the catalogue, the type it
      // yields names the defect; if not, the key is itself the uuid of a type in the template.
      const defectType = catalogueTypeOfKey(key);
      const type = defectType === undefined ? { defectTypeUuid: key } : { defectType, defectTypeUuid: '' };
      return { ...type, comment, defectPhotos: [], photos: photos.map(referTo) };
    });
}

/**
 * The uri of the image stays out of the report, which needs only the uuid of the upload and its
 * time.
 */
function referTo({ uuid, createdAtMs }: DvirFormImage): DvirPhotoReference {
  return { uuid, createdAtMs };
}
