import { ObjectTypes } from '#industrial/industrial_platform_constants.ts';
import type {
  ManualEntryAsset,
  ManualEntryConfig,
  ManualEntrySubmissionValues,
  ManualEntryUser,
} from '#industrial/manual_entry/manual_entry_types.ts';
import { ManualEntryFieldType } from '#industrial/manual_entry/manual_entry_types.ts';
import { getOrgId1 } from '#mocks/mock_identities_constants.ts';
import { jan_1_2019_12pm_Utc } from '#mocks/test_instants_constants.ts';

export interface ManualEntryState {
  /** The signed-in user, as the backend names him to the readers of his submissions. */
  readonly currentUser: ManualEntryUser | null;
  /**
   * The assets of the organization in use, with the submissions of the last month and those that are still to be sent.
   */
  readonly assets: readonly ManualEntryAsset[] | null;
  readonly currentAssetUuid: string | null;
  /** The values of the submission that the user is filling in. */
  readonly newManualEntrySubmissionValues: ManualEntrySubmissionValues;
  /** When the last of these values was entered. */
  readonly enteredAtMs: number | null;
  /**
   * Whether the app has ended since the values were entered. The next opening of the form then goes on with them, where
   * any other begins anew.
   */
  readonly isInterrupted: boolean;
}

export const initialManualEntryState: ManualEntryState = {
  currentUser: null,
  assets: null,
  currentAssetUuid: null,
  newManualEntrySubmissionValues: {},
  enteredAtMs: null,
  isInterrupted: false,
};

export const mockManualEntryUser: ManualEntryUser = { id: 1, displayName: 'Ada Hall' };
export const mockManualEntryAssetUuid = '2f1d7a3e-6b1c-4e1f-9d7e-0c3a5b7d9f10';

function mockConfig(sectionId: number, sectionName: string, machineInputId: number): ManualEntryConfig {
  return {
    assetUuid: mockManualEntryAssetUuid,
    orgId: getOrgId1(),
    createdAt: '2019-01-01T08:00:00Z',
    createdBy: mockManualEntryUser.id,
    configProto: { sectionId, sectionIndex: 0, sectionName },
    machineInputId,
    dataInput: null,
  };
}

export const mockManualEntryState: ManualEntryState = {
  ...initialManualEntryState,
  currentUser: mockManualEntryUser,
  assets: [
    {
      name: 'Boiler 1',
      uuid: mockManualEntryAssetUuid,
      ancestorAssets: [{ name: 'Boiler house' }],
      assetManualEntryConfigs: [mockConfig(1, 'Pressure', 11), mockConfig(2, 'Water', 12)],
      assetManualEntrySubmissions: [
        {
          submissionId: `${jan_1_2019_12pm_Utc}-${mockManualEntryUser.id}`,
          timestamp: jan_1_2019_12pm_Utc,
          createdBy: mockManualEntryUser,
          points: [
            {
              machineInputId: 11,
              dataInput: {
                id: 11,
                name: 'Boiler 1 pressure',
                type: 'Pressure',
                displayUnits: 'PSI',
                dataInputFormat: 'Number',
                lastMapping: {
                  objectType: ObjectTypes.otManualEntry,
                  mappingConfig: {
                    validationConfig: {
                      dataType: ManualEntryFieldType.number,
                      previousRef: false,
                      validationFormula: null,
                      enumOptions: null,
                    },
                  },
                },
              },
              proto: { intValue: 0, doubleValue: 0, protoValue: { manualEntryStringValue: '120' } },
            },
          ],
        },
      ],
    },
  ],
};
