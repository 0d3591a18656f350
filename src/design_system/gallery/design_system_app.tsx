/*
 * Defines the gallery as an app without logic, with one root page at /design_system.
 */
import { DesignSystemComponent } from '#design_system/gallery/design_system_component.tsx';
import type { AppRecord } from '#frame/app_record_types.ts';
import { noLogic } from '#frame/installed_logic.ts';

export const designSystemApp: AppRecord = { ...noLogic, rootPages: { '/design_system': DesignSystemComponent } };
