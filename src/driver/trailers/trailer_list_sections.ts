import type {
  DriverTrailerResult,
  TrailerListSection,
  TrailerListSectionTitle,
} from '#driver/trailers/driver_trailers_types.ts';

export interface TrailerListInputs {
  readonly trailers: readonly DriverTrailerResult[];
  readonly showSelectedOnly: boolean;
  readonly hasQuery: boolean;
  /** The results are those for the typed text. */
  readonly isAnswered: boolean;
  readonly hasBackendSearch: boolean;
  /** The organization lets drivers create trailers, and none bears the typed name. */
  readonly mayCreate: boolean;
}

export function makeTrailerListSections(inputs: TrailerListInputs): readonly TrailerListSection[] {
  const placeholder = inputs.trailers.length === 0 ? findPlaceholder(inputs) : undefined;
  if (placeholder) return [{ title: placeholder, data: [] }];

  const sorted = inputs.trailers.toSorted((a, b) => a.trailer.name.localeCompare(b.trailer.name));
  const assigned = sorted.filter(({ resultMetadata }) => resultMetadata.isRouteAssigned);
  const others = sorted.filter(({ resultMetadata }) => !resultMetadata.isRouteAssigned);
  const sections: TrailerListSection[] =
    assigned.length > 0 ? [{ title: 'routeAssignedTrailers', data: assigned }] : [];
  sections.push({ title: 'driverTrailers', data: others });
  const footer = findFooter(inputs);
  if (footer) sections.push({ title: footer, data: [] });
  return sections;
}

function findPlaceholder(inputs: TrailerListInputs): TrailerListSectionTitle | undefined {
  if (offersCreation(inputs)) return 'addTrailer';
  if (inputs.hasBackendSearch && inputs.hasQuery && !inputs.isAnswered) return 'searchingTrailers';
  if (inputs.showSelectedOnly) return 'noneSelected';
  return inputs.hasQuery ? undefined : 'loadingTrailers';
}

function findFooter(inputs: TrailerListInputs): TrailerListSectionTitle | undefined {
  if (offersCreation(inputs)) return 'addTrailer';
  if (!inputs.hasBackendSearch) return undefined;
  if (!inputs.hasQuery) return 'trySearching';
  return inputs.isAnswered ? undefined : 'searchingTrailers';
}

function offersCreation({ mayCreate, hasQuery, isAnswered }: TrailerListInputs): boolean {
  return mayCreate && hasQuery && isAnswered;
}
