import type { ComponentType } from 'react';

/** The groups under which the gallery files a component. */
export const ComponentTag = {
  coreDesignSystem: 'core design system',
  global: 'global',
  fleet: 'fleet',
  driver: 'driver',
  workforceVideo: 'workforceVideo',
} as const;
export type ComponentTag = (typeof ComponentTag)[keyof typeof ComponentTag];

/** Sample values for each prop; the first is the default one. */
export type MockTable<P = Record<string, unknown>> = MocksOf<P, keyof P>;
/** With the keys apart, a component whose props are a union has one table for all of its forms. */
type MocksOf<P, Keys extends keyof P> = { readonly [K in Keys]?: readonly (P[K] | undefined)[] };

/** What every component says about itself. The gallery reads it; the apps read only the display name. */
export interface ComponentDescription {
  displayName?: string;
  tags: ReadonlySet<ComponentTag>;
  figmaId?: string | undefined;
  doc?: string | undefined;
  demo?: ComponentType | undefined;
  mocks: MockTable;
  storybookMocks?: MockTable | undefined;
  shouldCreateSnapshot: boolean;
  /** The inner component of a connected component. */
  Dumb?: ComponentType<never> | undefined;
  /** The functions that a connected component hands to its inner one, but without a store to dispatch to. */
  makeIdleHandlers?: (() => Readonly<Record<string, unknown>>) | undefined;
}

// biome-ignore lint/suspicious/noExplicitAny: the registry holds components of every kind of props
export type DescribedComponent = ComponentType<any> & ComponentDescription;

const components = new Map<string, DescribedComponent>();

export function registerComponent(component: DescribedComponent): void {
  components.set(component.displayName ?? '', component);
}

/** The components that are loaded so far, by display name. */
export function registeredComponents(): ReadonlyMap<string, DescribedComponent> {
  return components;
}

const tagsByPrefix = [
  ['Global', ComponentTag.global],
  ['Fleet', ComponentTag.fleet],
  ['Driver', ComponentTag.driver],
  ['WorkforceVideo', ComponentTag.workforceVideo],
] as const;

export function automaticallyTagComponentByName(name: string): Set<ComponentTag> {
  const row = tagsByPrefix.find(([prefix]) => name.startsWith(prefix));
  return new Set(row ? [row[1]] : []);
}
