/**
 * Loads every component of the program, so that the registry knows them all. Only the gallery does that; it leaves out the
 * program's own frame, since an app inside an app would listen to the phone twice.
 */
import type { Store } from '#core/store/store.ts';
import type { DescribedComponent } from '#design_system/component_registry.ts';
import { registeredComponents } from '#design_system/component_registry.ts';

const modules = import.meta.glob<Readonly<Record<string, unknown>>>(
  ['/src/**/*_component{,s}.tsx', '!/src/app/**', '!/src/**/{internal_design_system_page,design_system}_component.tsx'],
  { eager: true },
);

const mockStores = import.meta.glob<{ readonly createMockStore: () => Store }>('/src/app/mock_stores.ts', {
  eager: true,
});

/** Holds the sample of every slice. */
export function makeSampleStore(): Store | undefined {
  return Object.values(mockStores)[0]?.createMockStore();
}

export function findEveryComponent(): readonly DescribedComponent[] {
  const exported = new Set(Object.values(modules).flatMap((module) => Object.values(module)));
  return [...registeredComponents()]
    .filter(([, component]) => exported.has(component))
    .sort(([a], [b]) => a.localeCompare(b))
    .map(([, component]) => component);
}
