/** What the monkey knows of each app: who may sign in, and what reaches it from outside. */
import { App } from '#core/build/app_identity.ts';
import type { DemoDriver } from '#local/cloud/demo/drivers.ts';
import { demoDrivers, drivers } from '#local/cloud/demo/drivers.ts';
import { couriers, foods, haulage, organizations } from '#local/cloud/demo/organizations.ts';
import { shortLinkOf } from '#local/cloud/demo/short_links.ts';
import type { DemoUser } from '#local/cloud/demo/users.ts';
import { demoUsers, users } from '#local/cloud/demo/users.ts';
import { demoVehicles } from '#local/cloud/demo/vehicles.ts';
import { demoCameras } from '#local/sites/stand_in_cameras.ts';
import type { Step } from './steps.ts';

/** The steps of a sign-in. The control of the first step tells that the sign-in page shows. */
export type SignIn = readonly (Step & { readonly control: string })[];

/** Several presses in a row that hardly ever come about by chance. An errand is begun where its first control shows. */
export type Errand = SignIn;

export interface MonkeyApp {
  readonly bundleId: App;
  /** The users sign in in turn. */
  readonly signIns: readonly SignIn[];
  readonly events: readonly Step[];
  readonly errands?: readonly Errand[];
}

const typing = (control: string, text: string) => ({ kind: 'type', control, text, submits: false }) as const;

function driverSignIn(name: DemoDriver): SignIn {
  const { organizationId, password } = drivers.get(demoDrivers[name]);
  return [
    typing('driver-signin-page-fleet-id-input', organizations.get(organizationId).loginDomain),
    typing('driver-signin-page-username-input', name),
    typing('driver-signin-page-password-input', password),
    { kind: 'press', control: 'driver-signin-page-signin-button' },
  ];
}

function webSignIn(name: DemoUser): SignIn {
  const { email, password } = users.get(demoUsers[name]);
  return [typing('E-mail address', email), typing('Password', password), { kind: 'press', control: 'Sign in' }];
}

const pressing = (...controls: readonly string[]): Errand =>
  controls.map((control) => ({ kind: 'press', control }) as const);

const link = (url: string): Step => ({ kind: 'link', url });
const streamLink = (organizationId: number, streamId: number) =>
  link(`https://cloud.korvane.example/o/${organizationId}/workforce/streams/${streamId}`);

const tomsTruck = { vehicleId: demoVehicles.truck18 };

const makers = {
  driver: () => ({
    bundleId: App.driver,
    signIns: (['tom', 'maria', 'jana', 'claire', 'rosa', 'harry', 'dana', 'sam', 'wanda', 'uwe', 'ivan'] as const).map(
      driverSignIn,
    ),
    events: [
      { kind: 'driveTruck', ...tomsTruck },
      { kind: 'standFiveMinutes', ...tomsTruck },
    ],
  }),
  fleet: () => ({
    bundleId: App.admin,
    // Managers whose rights end at some tags come often: they must not see the others' names.
    signIns: (['ines', 'milo', 'igor', 'theo', 'vera', 'milo', 'stella', 'ines', 'lena', 'pat'] as const).map(
      webSignIn,
    ),
    events: ['vehicle', 'van', 'harsh-event', 'safety-event', 'video', 'stranger'].map((id) => link(shortLinkOf(id))),
    // Another organization, and the next manager on the same phone.
    errands: [
      ...[foods, couriers, haulage].map((id) =>
        pressing(
          'fleet-bottom-nav-more',
          'fleet-more-switch-organization',
          `fleet-org-switcher-org-entry-${id}`,
          'Apply',
        ),
      ),
      pressing('fleet-bottom-nav-more', 'more-navigation-row-Sign Out'),
    ],
  }),
  sites: () => ({
    bundleId: App.workforceVideo,
    signIns: (['ines', 'paul', 'vera', 'stella', 'pat'] as const).map(webSignIn),
    events: [
      streamLink(haulage, demoCameras.backDoor),
      streamLink(foods, demoCameras.bottlingLine),
      // The camera of another organization.
      streamLink(haulage, demoCameras.bottlingLine),
      link('korvane:/o/40%%/work'),
    ],
  }),
  vision: () => ({ bundleId: App.vision, signIns: (['ines', 'paul', 'stella'] as const).map(webSignIn), events: [] }),
  discovery: () => ({ bundleId: App.igDiscovery, signIns: [], events: [] }),
  manualEntry: () => ({
    bundleId: App.manualEntry,
    signIns: (['ines', 'paul', 'vera', 'stella'] as const).map(webSignIn),
    events: [],
  }),
  designSystem: () => ({ bundleId: App.designSystem, signIns: [], events: [] }),
} satisfies Record<string, () => MonkeyApp>;

export type AppName = keyof typeof makers;

export const appNames = Object.keys(makers) as readonly AppName[];

export function makeMonkeyApp(name: AppName): MonkeyApp {
  return makers[name]();
}
