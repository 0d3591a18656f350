/*
 * Adds the '/vision' root page to visionAppLogic, which itself holds no component, to make the
 * complete app record.
 */
import type { AppRecord } from '#frame/app_record_types.ts';
import { IndustrialVisionNavigatorComponent } from '#industrial/vision/industrial_vision_navigator_component.tsx';
import { visionAppLogic } from '#industrial/vision/vision_app_logic.ts';

export const visionApp: AppRecord = { ...visionAppLogic, rootPages: { '/vision': IndustrialVisionNavigatorComponent } };
