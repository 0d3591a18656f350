/** Which cable connects the gateway: by the installer's answers where there are tachographs, else by the VIN. */

import { ownEntry } from '#core/values/own_keys.ts';
import type { CablePair } from '#fleet/installer/cables/cable_constants.ts';
import {
  CableId,
  CableReturnType,
  euCables,
  obdCablesByMake,
  skuLabels,
  TR90_PRODUCT_ID,
} from '#fleet/installer/cables/cable_constants.ts';
import type { CableRecommendation, CandidateCable, EuAnswers } from '#fleet/installer/installer_types.ts';
import { HasFmsPort, VehicleType, VehicleYearGroup } from '#fleet/installer/installer_types.ts';

interface CableFacts extends EuAnswers {
  readonly hasTachograph: boolean;
  /** The backend's, for the VIN. */
  readonly cableRecommendations: readonly CableRecommendation[];
}

/**
 * There are two sources: without the tachograph capability the backend's list for the VIN is
 * returned untouched, otherwise the answers decide. The list may name a SKU twice: a heavy vehicle
 * with a tachograph and no FMS port gets WRH-TR-NZK for two purposes in the newer series.
 */
export function recommendCables(
  install: CableFacts,
  hasTachographCapability: boolean,
  isTr90: boolean,
): readonly CableRecommendation[] {
  if (!hasTachographCapability) return install.cableRecommendations;
  return chooseEuCables(install).map(({ newer, older }) => ({
    cableId: CableId.bySku,
    cableSku: isTr90 ? newer : older,
    make: null,
    model: null,
    year: null,
  }));
}

/**
 * The order of the questions matters. An FMS port settles a heavy vehicle even if it has a
 * tachograph, and a year before 2001 gives the power cable whatever the make, electric included.
 */
function chooseEuCables(answers: CableFacts): readonly CablePair[] {
  if (answers.vehicleType === VehicleType.heavyGoods) {
    if (answers.hasFmsPort === HasFmsPort.yesFms) return [euCables.fms];
    return answers.hasTachograph ? [euCables.tachograph, euCables.remoteDownload, euCables.hub] : [];
  }
  if (answers.vehicleYearGroup === VehicleYearGroup.before2001) return [euCables.power];
  const cable = obdCablesByMake[answers.vehicleMake];
  return cable ? [cable] : [];
}

type MatchedVehicle = Pick<CableRecommendation, 'make' | 'model' | 'year'> & {
  readonly cables: readonly CandidateCable[];
};

/** The most probable of the backend's candidates; of equal ones, the first. */
export function pickBestCable(vehicle: MatchedVehicle, productId: number): readonly CableRecommendation[] {
  // Needed because reduce without a starting value throws on an empty array.
  if (vehicle.cables.length === 0) return [];
  // The strict comparison keeps the earlier of equals: with 0.2, 0.4, 0.4 the second replaces the
  // first, and the third does not replace the second.
  const best = vehicle.cables.reduce((held, cable) => (cable.probability > held.probability ? cable : held));
  // The computed cableId must come last, or the spread of the candidate would overwrite it.
  return [{ ...vehicle, ...best, cableId: cableIdOf(best, productId) }];
}

/**
 * The return type is tested before the product, so an RP1226 cable gets 6 on either gateway. A
 * plain cable with backend id 1 keeps the 1 on an older gateway and becomes -1 on the newer one.
 */
function cableIdOf({ cableId, returnType }: CandidateCable, productId: number): number {
  if (returnType === CableReturnType.rp1226) return CableId.rp1226;
  if (returnType === CableReturnType.ninePinJ1708) return CableId.ninePinJ1708;
  // The backend's cable types are those of the older series.
  return productId === TR90_PRODUCT_ID ? CableId.bySku : cableId;
}

export function formatMmy({
  year,
  model,
  make,
}: Partial<Pick<CableRecommendation, 'make' | 'model' | 'year'>>): string {
  // Missing parts leave no stray spaces: a year of 2022 with no make or model gives "2022", and
  // nothing at all gives an empty text.
  return [year, model, make].filter(Boolean).join(' ');
}

export function labelOfSku(sku: string | undefined): string {
  return (sku && ownEntry(skuLabels, sku)) || '';
}
