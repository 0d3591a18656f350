/** Loads the page of each of the installer's paths. */

import type { ComponentWithoutProps } from '#frame/app_record_types.ts';
import type { KorvaneFleetPaths } from '#navigation/fleet_paths_constants.ts';

/**
 * Shared by the four paths of the European questions, which therefore show the same component. The
 * loader isn't told which path asked for it, so the choice of a question can't be made here.
 */
const loadEuQuestionsPage = async () =>
  (await import('./cable/fleet_installer_eu_questions_page_component.tsx')).FleetInstallerEuQuestionsPageComponent;

/**
 * Maps path names to functions that import a page when called. Since import() stands inside the
 * functions, building this object loads no page, and a later call gets the module that is already
 * loaded. `satisfies` refuses a key that isn't a fleet path and a component that needs props, yet
 * keeps the object's exact keys. The `?` lets paths without an entry here pass.
 */
export const installerPages = {
  // import() gives the whole module, so the component must be picked by its export name; returning
  // the module itself would fail the type check.
  installerWelcomeScreen: async () =>
    (await import('./start/fleet_installer_intro_screen_component.tsx')).FleetInstallerIntroScreenComponent,
  installerSelectInstall: async () =>
    (await import('./start/fleet_installer_multiple_installs_page_component.tsx'))
      .FleetInstallerMultipleInstallsPageComponent,
  installerSelectTargetDevices: async () =>
    (await import('./start/fleet_installer_target_devices_page_component.tsx'))
      .FleetInstallerTargetDevicesPageComponent,
  // One form module exports both this page and the one for installerMainFormCM, so opening the
  // second path loads no further form module.
  installerExpeditedForm: async () =>
    (await import('./forms/fleet_installer_expedited_main_form_component.tsx')).FleetInstallerVGFormPageComponent,
  installerMainFormCM: async () =>
    (await import('./forms/fleet_installer_expedited_main_form_component.tsx')).FleetInstallerCMFormPageComponent,
  installerActivateGateway: async () =>
    (await import('./gateway/fleet_installer_activate_gateway_page_component.tsx'))
      .FleetInstallerActivateGatewayPageComponent,
  // A different component from the one under installerTagSelect: here Apply activates a gateway.
  // Both fit the type of this map, so the compiler would not notice if they were exchanged.
  installerActivateTagSelect: async () =>
    (await import('./gateway/fleet_installer_activate_tag_select_page_component.tsx'))
      .FleetInstallerActivateTagSelectPageComponent,
  installerCableVinEntry: async () =>
    (await import('./cable/fleet_installer_cable_vin_entry_page_component.tsx'))
      .FleetInstallerCableVinEntryPageComponent,
  installerEuCableVerifyFlowVehicleType: loadEuQuestionsPage,
  installerEuCableVerifyFlowYear: loadEuQuestionsPage,
  installerEuCableVerifyFlowVehicleMake: loadEuQuestionsPage,
  installerEuCableVerifyFlowHasFmsPort: loadEuQuestionsPage,
  // A single page with a module of its own, unlike the question paths above, so it needs no shared
  // loader.
  installerCableVerify: async () =>
    (await import('./cable/fleet_installer_cable_verify_page_component.tsx')).FleetInstallerCableVerifyPageComponent,
  installerVehicleDetails: async () =>
    (await import('./vehicle/fleet_installer_vehicle_details_page_component.tsx'))
      .FleetInstallerVehicleDetailsPageComponent,
  installerSelectVehicle: async () =>
    (await import('./vehicle/fleet_installer_select_vehicle_page_component.tsx'))
      .FleetInstallerSelectVehiclePageComponent,
  installerTagSelect: async () =>
    (await import('./vehicle/fleet_installer_tag_select_page_component.tsx')).FleetInstallerTagSelectPageComponent,
  installerConnectCamera: async () =>
    (await import('./camera/fleet_installer_connect_camera_page_component.tsx'))
      .FleetInstallerConnectCameraPageComponent,
  installerCameraCalibration: async () =>
    (await import('./camera/fleet_installer_camera_calibration_page_component.tsx'))
      .FleetInstallerCameraCalibrationPageComponent,
  installerCameraCalibrationHelp: async () =>
    (await import('./help/fleet_installer_camera_calibration_help_page_component.tsx'))
      .FleetInstallerCameraCalibrationHelpPageComponent,
  installerHelpPageInstallTips: async () =>
    (await import('./help/fleet_installer_help_install_tips_page_component.tsx'))
      .FleetInstallerHelpInstallTipsPageComponent,
  // Both verification pages come from one module, as with the forms. They differ in the export
  // name alone, which makes that name the thing to check when an entry is copied.
  installerVerification: async () =>
    (await import('./verification/fleet_installer_verification_page_component.tsx'))
      .FleetInstallerVGVerificationPageComponent,
  installerVerificationCM: async () =>
    (await import('./verification/fleet_installer_verification_page_component.tsx'))
      .FleetInstallerCMVerificationPageComponent,
  installerFeedbackRating: async () =>
    (await import('./feedback/fleet_installer_feedback_rating_page_component.tsx'))
      .FleetInstallerFeedbackRatingPageComponent,
  // The key must be the path's name exactly, while the module path is free to change as long as
  // the export stays the same.
  installerFeedbackText: async () =>
    (await import('./feedback/fleet_installer_feedback_text_page_component.tsx'))
      .FleetInstallerFeedbackTextPageComponent,
} satisfies { readonly [K in keyof typeof KorvaneFleetPaths]?: () => Promise<ComponentWithoutProps> };
