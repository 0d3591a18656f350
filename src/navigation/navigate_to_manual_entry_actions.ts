/*
 * Makes the creator that opens the asset submissions list with its pattern's parameters.
 */
import { KorvaneManualEntryPaths } from '#navigation/industrial_paths_constants.ts';
import { opensWith } from '#navigation/navigation_actions.ts';

export const navigateToManualEntryAssetSubmissionsList = opensWith(KorvaneManualEntryPaths.assetSubmissionsList);
