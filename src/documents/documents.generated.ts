// Made by `npm run documents` from the .graphql files beside it. Change those.

/** Internal type. DO NOT USE DIRECTLY. */
type Exact<T extends { [key: string]: unknown }> = { [K in keyof T]: T[K] };
/** Internal type. DO NOT USE DIRECTLY. */
export type Incremental<T> = T | { [P in keyof T]?: P extends ' $fragmentName' | '__typename' ? T[P] : never };
export type DriverHosBulkAcceptRejectCarrierEditsArgs_InputObject = {
  readonly orgId: number;
  readonly groupId: number;
  readonly driverId: number;
  readonly requestedAtMs: number;
  readonly pendingCarrierEdits: ReadonlyArray<unknown>;
};

export type DataInputFormat =
  | 'Number'
  | 'String';

/** A field that was left blank comes as its id alone. */
export type AssetManualEntryValue = {
  readonly id: number;
  readonly stringValue?: string | null | undefined;
  readonly doubleValue?: number | null | undefined;
};

export type CreateAdminAppFeedbackMutationVariables = Exact<{
  buildNumber: string;
  bundleVersion: string;
  deviceModel: string;
  osVersion: string;
  text: string;
  fromPage: string;
  appId: string;
  productTeamOwner: string;
}>;


export type CreateAdminAppFeedbackMutation = { readonly createAdminAppUserFeedback: boolean | null };

export type CreateDriverAppFeedbackMutationVariables = Exact<{
  iosAppShortVersion: string;
  iosAppVersion: string;
  iosDeviceModel: string;
  iosSystemVersion: string;
  text: string;
  url: string;
  userAgent: string;
}>;


export type CreateDriverAppFeedbackMutation = { readonly createDriverFeedbackForW6: boolean | null };

export type CreateDriverMediaUploadMutationVariables = Exact<{
  contentLength: number;
  contentMd5: string;
  contentType: string;
  createdAtMs: number;
  driverId: number;
  name: string;
  orgId: number;
  state: number;
  type: number;
  uuid: string;
}>;


export type CreateDriverMediaUploadMutation = { readonly createDriverMediaUpload: { readonly s3BucketName: string, readonly s3ObjectKey: string, readonly s3PresignedPutUrl: string } | null };

export type CurrentDriverAppQueryVariables = Exact<{
  deviceUuid: string;
}>;


export type CurrentDriverAppQuery = { readonly currentDriverApp: { readonly id: number, readonly appType: string | null, readonly appVersion: string | null, readonly deviceUUID: string, readonly appId: string | null, readonly pinnedVehicleId: number | null, readonly instrumentationTagEnabled: boolean | null, readonly viewingDriver: { readonly id: number } | null } | null };

export type CurrentOrgQueryVariables = Exact<{
  orgId: number;
}>;


export type CurrentOrgQuery = { readonly organization: { readonly id: number, readonly name: string, readonly viewerCanWriteFleetViewerToken: boolean | null, readonly cellId: string | null, readonly locale: { readonly id: string, readonly language: string | null, readonly unitSystem: string | null, readonly currency: string | null } | null, readonly capabilities: { readonly tachograph: boolean | null } | null, readonly groups: ReadonlyArray<{ readonly id: number, readonly deviceCount: number | null, readonly name: string, readonly hasCameras: boolean | null, readonly hasTractors: boolean | null, readonly hasTrailers: boolean | null, readonly hasUnpowered: boolean | null }> | null } | null };

export type LocaleFragment = { readonly id: string, readonly language: string | null, readonly unitSystem: string | null, readonly currency: string | null };

export type CurrentUserQueryVariables = Exact<{ [key: string]: never; }>;


export type CurrentUserQuery = { readonly currentUser: { readonly id: number, readonly name: string, readonly email: string, readonly languageOverride: string | null, readonly regions: ReadonlyArray<string> | null, readonly userOrganizations: ReadonlyArray<{ readonly roleId: number | null, readonly organization: { readonly id: number } | null }> | null, readonly organizations: ReadonlyArray<{ readonly id: number, readonly name: string, readonly hasWorkforceApp: boolean | null, readonly hasManualEntryApp: boolean | null, readonly hasVision: boolean | null, readonly groups: ReadonlyArray<{ readonly id: number, readonly deviceCount: number | null, readonly name: string, readonly hasCameras: boolean | null, readonly hasTractors: boolean | null, readonly hasTrailers: boolean | null, readonly hasUnpowered: boolean | null }> | null }> | null } | null };

export type DeleteDriverMediaUploadMutationVariables = Exact<{
  uuid: string;
  mediaUploadType?: string | null | undefined;
}>;


export type DeleteDriverMediaUploadMutation = { readonly deleteDriverMediaUpload: boolean | null };

export type BrixDriverAcceptRejectPendingCycleChangeMutationVariables = Exact<{
  orgId: number;
  driverId: number;
  serverCreatedAtMs: number;
  isAccepted: boolean;
}>;


export type BrixDriverAcceptRejectPendingCycleChangeMutation = { readonly acceptRejectPendingCycleChange: boolean | null };

export type BrixDriverAcceptedCarrierAssignmentMutationVariables = Exact<{
  uuid: string;
}>;


export type BrixDriverAcceptedCarrierAssignmentMutation = { readonly acceptedDriverCarrierAssignment: boolean | null };

export type BrixDriverBulkAcceptRejectCarrierEditsMutationVariables = Exact<{
  input: DriverHosBulkAcceptRejectCarrierEditsArgs_InputObject;
}>;


export type BrixDriverBulkAcceptRejectCarrierEditsMutation = { readonly driverHosBulkAcceptRejectCarrierEdits: boolean | null };

export type BrixDriverCarrierAssignmentsQueryVariables = Exact<{
  now: number;
}>;


export type BrixDriverCarrierAssignmentsQuery = { readonly currentDriver: { readonly carrierAssignment: { readonly uuid: string, readonly vehicleId: number | null, readonly shippingDocs: string | null, readonly trailerNames: ReadonlyArray<string> | null, readonly firstSeenAt: number | null, readonly acceptedAt: number | null, readonly rejectedAt: number | null } | null } | null };

export type BrixDriverCarrierAssignmentFragment = { readonly uuid: string, readonly vehicleId: number | null, readonly shippingDocs: string | null, readonly trailerNames: ReadonlyArray<string> | null, readonly firstSeenAt: number | null, readonly acceptedAt: number | null, readonly rejectedAt: number | null };

export type DriverAppSystemMessagesQueryVariables = Exact<{ [key: string]: never; }>;


export type DriverAppSystemMessagesQuery = { readonly driverAppSystemMessages: { readonly messages: ReadonlyArray<{ readonly id: number, readonly title: string | null, readonly message: string, readonly visibleAt: number | null, readonly visibleUntil: number | null }> } | null };

export type BrixFleetAppRatingActionMutationVariables = Exact<{
  orgId: number;
  action: string;
  deviceType: string;
  deviceModel?: string | null | undefined;
  appVersion: string;
  rating?: number | null | undefined;
}>;


export type BrixFleetAppRatingActionMutation = { readonly recordFleetAppRatingAction: boolean | null };

export type BrixFleetIsEligibleForRatingPromptQueryVariables = Exact<{
  orgId: number;
  installedAtMs: number;
}>;


export type BrixFleetIsEligibleForRatingPromptQuery = { readonly currentUser: { readonly id: number, readonly isEligibleForFleetRatingPrompt: boolean | null } | null };

export type BrixGlobalCreateDeviceInfoEntryMutationVariables = Exact<{
  uuid: string;
  happenedAtMs: number;
  deviceUuid: string;
  sessionUuid: string;
  bundleId?: string | null | undefined;
  nativeBuildNumber?: number | null | undefined;
  codepushBuildNumber: number;
  platform: string;
  osVersion?: string | null | undefined;
  model?: string | null | undefined;
}>;


export type BrixGlobalCreateDeviceInfoEntryMutation = { readonly createDeviceInfoEntry: boolean | null };

export type BrixGlobalSearchOrgsQueryVariables = Exact<{
  query: string;
}>;


export type BrixGlobalSearchOrgsQuery = { readonly search: { readonly organizations: ReadonlyArray<{ readonly id: number, readonly name: string, readonly groups: ReadonlyArray<{ readonly id: number, readonly name: string, readonly deviceCount: number | null }> | null }> | null } | null };

export type BrixInternalDemoGatewayNameQueryVariables = Exact<{
  id: number;
}>;


export type BrixInternalDemoGatewayNameQuery = { readonly device: { readonly name: string } | null };

export type BrixInternalDemoUpdateGatewayNameMutationVariables = Exact<{
  name: string;
  deviceId: number;
}>;


export type BrixInternalDemoUpdateGatewayNameMutation = { readonly updateDeviceName: { readonly id: number } | null };

export type BrixManualEntryQueryVariables = Exact<{
  orgId: number;
  durationMs: number;
  endMs: number;
}>;


export type BrixManualEntryQuery = { readonly currentUser: { readonly id: number, readonly displayName: string } | null, readonly organization: { readonly assets: ReadonlyArray<{ readonly uuid: string, readonly name: string, readonly ancestorAssets: ReadonlyArray<{ readonly name: string }>, readonly assetManualEntryConfigs: ReadonlyArray<{ readonly assetUuid: string, readonly orgId: number, readonly createdAt: string, readonly createdBy: number, readonly machineInputId: number, readonly configProto: { readonly sectionId: number, readonly sectionIndex: number, readonly sectionName: string }, readonly dataInput: { readonly id: number, readonly name: string, readonly type: string, readonly displayUnits: string, readonly dataInputFormat: DataInputFormat, readonly lastPoint: ReadonlyArray<{ readonly doubleValue: number | null, readonly protoValue: { readonly manualEntryStringValue: string | null } | null }>, readonly lastMapping: { readonly objectType: number, readonly mappingConfig: { readonly formula: string | null, readonly variables: ReadonlyArray<{ readonly variable: string, readonly dataInput: { readonly id: number, readonly dataInputFormat: DataInputFormat, readonly lastPoint: ReadonlyArray<{ readonly doubleValue: number | null, readonly protoValue: { readonly manualEntryStringValue: string | null } | null }> } | null }>, readonly validationConfig: { readonly dataType: string | null, readonly previousRef: boolean | null, readonly validationFormula: string | null, readonly enumOptions: ReadonlyArray<string> | null } | null } | null } | null } | null }>, readonly assetManualEntrySubmissions: ReadonlyArray<{ readonly submissionId: string, readonly timestamp: number, readonly createdBy: { readonly id: number, readonly displayName: string }, readonly points: ReadonlyArray<{ readonly machineInputId: number, readonly dataInput: { readonly id: number, readonly name: string, readonly type: string, readonly displayUnits: string, readonly dataInputFormat: DataInputFormat, readonly lastMapping: { readonly objectType: number, readonly mappingConfig: { readonly validationConfig: { readonly dataType: string | null, readonly previousRef: boolean | null, readonly validationFormula: string | null, readonly enumOptions: ReadonlyArray<string> | null } | null } | null } | null } | null, readonly proto: { readonly intValue: number | null, readonly doubleValue: number | null, readonly protoValue: { readonly manualEntryStringValue: string | null } | null } | null }> }> }> } | null };

export type DescribedDataInputFragment = { readonly id: number, readonly name: string, readonly type: string, readonly displayUnits: string, readonly dataInputFormat: DataInputFormat, readonly lastMapping: { readonly objectType: number, readonly mappingConfig: { readonly validationConfig: { readonly dataType: string | null, readonly previousRef: boolean | null, readonly validationFormula: string | null, readonly enumOptions: ReadonlyArray<string> | null } | null } | null } | null };

export type DataInputPointFragment = { readonly doubleValue: number | null, readonly protoValue: { readonly manualEntryStringValue: string | null } | null };

export type BrixManualEntryCreateAssetManualEntrySubmissionMutationVariables = Exact<{
  createdBy: number;
  timeMs: number;
  assetUuid: string;
  orgId: number;
  values: ReadonlyArray<AssetManualEntryValue> | AssetManualEntryValue;
}>;


export type BrixManualEntryCreateAssetManualEntrySubmissionMutation = { readonly createAssetManualEntrySubmission: { readonly submissionId: string } };

export type ChangeDeviceNameMutationVariables = Exact<{
  deviceId: number;
  name: string;
}>;


export type ChangeDeviceNameMutation = { readonly updateDeviceName: { readonly id: number, readonly name: string } | null };

export type VisionDevicesListQueryVariables = Exact<{
  orgId: number;
}>;


export type VisionDevicesListQuery = { readonly organization: { readonly id: number, readonly devices: ReadonlyArray<{ readonly id: number, readonly serial: string, readonly name: string, readonly showConnected: boolean, readonly networkConfigBase64String: string | null }> | null } | null };

export interface OperationTypes {
  CreateAdminAppFeedback: { variables: CreateAdminAppFeedbackMutationVariables; result: CreateAdminAppFeedbackMutation };
  CreateDriverAppFeedback: { variables: CreateDriverAppFeedbackMutationVariables; result: CreateDriverAppFeedbackMutation };
  CreateDriverMediaUpload: { variables: CreateDriverMediaUploadMutationVariables; result: CreateDriverMediaUploadMutation };
  CurrentDriverApp: { variables: CurrentDriverAppQueryVariables; result: CurrentDriverAppQuery };
  CurrentOrg: { variables: CurrentOrgQueryVariables; result: CurrentOrgQuery };
  CurrentUser: { variables: CurrentUserQueryVariables; result: CurrentUserQuery };
  DeleteDriverMediaUpload: { variables: DeleteDriverMediaUploadMutationVariables; result: DeleteDriverMediaUploadMutation };
  BrixDriverAcceptRejectPendingCycleChange: { variables: BrixDriverAcceptRejectPendingCycleChangeMutationVariables; result: BrixDriverAcceptRejectPendingCycleChangeMutation };
  BrixDriverAcceptedCarrierAssignment: { variables: BrixDriverAcceptedCarrierAssignmentMutationVariables; result: BrixDriverAcceptedCarrierAssignmentMutation };
  BrixDriverBulkAcceptRejectCarrierEdits: { variables: BrixDriverBulkAcceptRejectCarrierEditsMutationVariables; result: BrixDriverBulkAcceptRejectCarrierEditsMutation };
  BrixDriverCarrierAssignments: { variables: BrixDriverCarrierAssignmentsQueryVariables; result: BrixDriverCarrierAssignmentsQuery };
  DriverAppSystemMessagesQuery: { variables: DriverAppSystemMessagesQueryVariables; result: DriverAppSystemMessagesQuery };
  BrixFleetAppRatingAction: { variables: BrixFleetAppRatingActionMutationVariables; result: BrixFleetAppRatingActionMutation };
  BrixFleetIsEligibleForRatingPrompt: { variables: BrixFleetIsEligibleForRatingPromptQueryVariables; result: BrixFleetIsEligibleForRatingPromptQuery };
  BrixGlobalCreateDeviceInfoEntry: { variables: BrixGlobalCreateDeviceInfoEntryMutationVariables; result: BrixGlobalCreateDeviceInfoEntryMutation };
  BrixGlobalSearchOrgs: { variables: BrixGlobalSearchOrgsQueryVariables; result: BrixGlobalSearchOrgsQuery };
  BrixInternalDemoGatewayName: { variables: BrixInternalDemoGatewayNameQueryVariables; result: BrixInternalDemoGatewayNameQuery };
  BrixInternalDemoUpdateGatewayName: { variables: BrixInternalDemoUpdateGatewayNameMutationVariables; result: BrixInternalDemoUpdateGatewayNameMutation };
  BrixManualEntry: { variables: BrixManualEntryQueryVariables; result: BrixManualEntryQuery };
  BrixManualEntryCreateAssetManualEntrySubmission: { variables: BrixManualEntryCreateAssetManualEntrySubmissionMutationVariables; result: BrixManualEntryCreateAssetManualEntrySubmissionMutation };
  ChangeDeviceName: { variables: ChangeDeviceNameMutationVariables; result: ChangeDeviceNameMutation };
  VisionDevicesList: { variables: VisionDevicesListQueryVariables; result: VisionDevicesListQuery };
}

export const documentTexts: Readonly<Record<string, string>> = {
  CreateAdminAppFeedback: "mutation CreateAdminAppFeedback($buildNumber:string!$bundleVersion:string!$deviceModel:string!$osVersion:string!$text:string!$fromPage:string!$appId:string!$productTeamOwner:string!){createAdminAppUserFeedback(iosAppShortVersion:$buildNumber iosAppVersion:$bundleVersion iosDeviceModel:$deviceModel iosSystemVersion:$osVersion text:$text url:$fromPage userAgent:$appId productTeamOwner:$productTeamOwner)}",
  CreateDriverAppFeedback: "mutation CreateDriverAppFeedback($iosAppShortVersion:string!$iosAppVersion:string!$iosDeviceModel:string!$iosSystemVersion:string!$text:string!$url:string!$userAgent:string!){createDriverFeedbackForW6(iosAppShortVersion:$iosAppShortVersion iosAppVersion:$iosAppVersion iosDeviceModel:$iosDeviceModel iosSystemVersion:$iosSystemVersion text:$text url:$url userAgent:$userAgent)}",
  CreateDriverMediaUpload: "mutation CreateDriverMediaUpload($contentLength:int64!$contentMd5:string!$contentType:string!$createdAtMs:int64!$driverId:int64!$name:string!$orgId:int64!$state:int64!$type:int64!$uuid:string!){createDriverMediaUpload(uuid:$uuid orgId:$orgId driverId:$driverId type:$type createdAtMs:$createdAtMs contentType:$contentType contentLength:$contentLength contentMd5:$contentMd5 name:$name state:$state){s3BucketName s3ObjectKey s3PresignedPutUrl}}",
  CurrentDriverApp: "query CurrentDriverApp($deviceUuid:string!){currentDriverApp(deviceUUID:$deviceUuid){id appType appVersion deviceUUID appId pinnedVehicleId instrumentationTagEnabled viewingDriver{id}}}",
  CurrentOrg: "query CurrentOrg($orgId:int64!){organization(id:$orgId){id name viewerCanWriteFleetViewerToken cellId locale{...Locale}capabilities{tachograph}groups{id deviceCount name hasCameras hasTractors:hasFeature(featureKey:asset_tracking)hasTrailers:hasFeature(featureKey:trailer)hasUnpowered:hasFeature(featureKey:unpowered_tracking)}}}fragment Locale on Locale{id language unitSystem currency}",
  CurrentUser: "query CurrentUser{currentUser{id name email languageOverride userOrganizations{organization{id}roleId}organizations{id name groups{name deviceCount id hasCameras hasTractors:hasFeature(featureKey:asset_tracking)hasTrailers:hasFeature(featureKey:trailer)hasUnpowered:hasFeature(featureKey:unpowered_tracking)}hasWorkforceApp:hasFeature(featureKey:workforce_site_visibility)hasManualEntryApp:hasFeature(featureKey:machine_manual_entry)hasVision:hasFeature(featureKey:vision)}regions}}",
  DeleteDriverMediaUpload: "mutation DeleteDriverMediaUpload($uuid:string!$mediaUploadType:string){deleteDriverMediaUpload(uuid:$uuid mediaUploadType:$mediaUploadType)}",
  BrixDriverAcceptRejectPendingCycleChange: "mutation BrixDriverAcceptRejectPendingCycleChange($orgId:int64!$driverId:int64!$serverCreatedAtMs:int64!$isAccepted:bool!){acceptRejectPendingCycleChange(orgId:$orgId driverId:$driverId serverCreatedAtMs:$serverCreatedAtMs isAccepted:$isAccepted)}",
  BrixDriverAcceptedCarrierAssignment: "mutation BrixDriverAcceptedCarrierAssignment($uuid:string!){acceptedDriverCarrierAssignment(uuid:$uuid)}",
  BrixDriverBulkAcceptRejectCarrierEdits: "mutation BrixDriverBulkAcceptRejectCarrierEdits($input:DriverHosBulkAcceptRejectCarrierEditsArgs_InputObject!){driverHosBulkAcceptRejectCarrierEdits(input:$input)}",
  BrixDriverCarrierAssignments: "query BrixDriverCarrierAssignments($now:int64!){currentDriver{carrierAssignment(activeAt:$now){...BrixDriverCarrierAssignment}}}fragment BrixDriverCarrierAssignment on DriverCarrierAssignment{uuid vehicleId shippingDocs trailerNames firstSeenAt acceptedAt rejectedAt}",
  DriverAppSystemMessagesQuery: "query DriverAppSystemMessagesQuery{driverAppSystemMessages{messages{id title message visibleAt visibleUntil}}}",
  BrixFleetAppRatingAction: "mutation BrixFleetAppRatingAction($orgId:int64!$action:string!$deviceType:string!$deviceModel:string$appVersion:string!$rating:int64){recordFleetAppRatingAction(orgId:$orgId action:$action deviceType:$deviceType deviceModel:$deviceModel appVersion:$appVersion rating:$rating)}",
  BrixFleetIsEligibleForRatingPrompt: "query BrixFleetIsEligibleForRatingPrompt($orgId:int64!$installedAtMs:int64!){currentUser{id isEligibleForFleetRatingPrompt(orgId:$orgId installedAtMs:$installedAtMs)}}",
  BrixGlobalCreateDeviceInfoEntry: "mutation BrixGlobalCreateDeviceInfoEntry($uuid:string!$happenedAtMs:int64!$deviceUuid:string!$sessionUuid:string!$bundleId:string$nativeBuildNumber:int64$codepushBuildNumber:int64!$platform:string!$osVersion:string$model:string){createDeviceInfoEntry(uuid:$uuid happenedAtMs:$happenedAtMs deviceUuid:$deviceUuid sessionUuid:$sessionUuid bundleId:$bundleId nativeBuildNumber:$nativeBuildNumber codepushBuildNumber:$codepushBuildNumber platform:$platform osVersion:$osVersion model:$model)}",
  BrixGlobalSearchOrgs: "query BrixGlobalSearchOrgs($query:string!){search(query:$query){organizations{id name groups{id name deviceCount}}}}",
  BrixInternalDemoGatewayName: "query BrixInternalDemoGatewayName($id:int64!){device(id:$id){name}}",
  BrixInternalDemoUpdateGatewayName: "mutation BrixInternalDemoUpdateGatewayName($name:string!$deviceId:int64!){updateDeviceName(deviceId:$deviceId name:$name){id}}",
  BrixManualEntry: "query BrixManualEntry($orgId:int64!$durationMs:int64!$endMs:int64!){currentUser{id displayName}organization(id:$orgId){assets{uuid name ancestorAssets{name}assetManualEntryConfigs{assetUuid orgId createdAt createdBy configProto{sectionId sectionIndex sectionName}machineInputId dataInput{...DescribedDataInput lastPoint{...DataInputPoint}lastMapping{mappingConfig{formula variables{variable dataInput{id dataInputFormat lastPoint{...DataInputPoint}}}}}}}assetManualEntrySubmissions(durationMs:$durationMs endMs:$endMs){submissionId timestamp createdBy{id displayName}points{machineInputId dataInput{...DescribedDataInput}proto{intValue doubleValue protoValue{manualEntryStringValue}}}}}}}fragment DescribedDataInput on DataInput{id name type displayUnits dataInputFormat lastMapping{objectType mappingConfig{validationConfig{dataType previousRef validationFormula enumOptions}}}}fragment DataInputPoint on DataInputPoint{doubleValue protoValue{manualEntryStringValue}}",
  BrixManualEntryCreateAssetManualEntrySubmission: "mutation BrixManualEntryCreateAssetManualEntrySubmission($createdBy:int64!$timeMs:int64!$assetUuid:string!$orgId:int64!$values:[AssetManualEntryValue!]!){createAssetManualEntrySubmission(createdBy:$createdBy timeMs:$timeMs assetUuid:$assetUuid orgId:$orgId values:$values){submissionId}}",
  ChangeDeviceName: "mutation ChangeDeviceName($deviceId:int64!$name:string!){updateDeviceName(deviceId:$deviceId name:$name){id name}}",
  VisionDevicesList: "query VisionDevicesList($orgId:int64!){organization(id:$orgId){id devices:visionDevices{id serial name showConnected networkConfigBase64String}}}",
};

