import { fireEvent, render, screen, within } from '@testing-library/react';
import type { ReactNode } from 'react';
import { Text } from 'react-native';
import { beforeEach, describe, expect, test, vi } from 'vitest';
import type { Store } from '#core/store/store.ts';
import type { DescribedComponent } from '#design_system/component_registry.ts';
import { selectDesignSystemCurrentStyleGuide } from '#design_system/gallery/gallery_selectors.ts';
import { GlobalStyleGuideStoryComponent } from '#design_system/gallery/global_style_guide_story_component.tsx';
import { InternalStyleGuideDrawerComponent } from '#design_system/gallery/internal_style_guide_drawer_component.tsx';
import { makeStyleGuideSections } from '#design_system/gallery/style_guide_sections.tsx';
import { formatValue } from '#design_system/gallery/value_text.ts';
import { SafeAreaProvider } from '#device/screen/safe_area.tsx';
import { StoreProvider } from '#frame/store_binding.tsx';
import { globalReplaceNavigation } from '#navigation/navigation_actions.ts';
import { selectGlobalCurrentPath } from '#navigation/navigator_selectors.ts';
import { createTestStore } from '#test/apps/every_app.ts';

/**
 * Made anew before each test, so a path set by one test doesn't reach the next.
 */
let store: Store;
beforeEach(() => {
  store = createTestStore();
});

const show = (content: ReactNode) =>
  render(
    <StoreProvider store={store}>
      <SafeAreaProvider>{content}</SafeAreaProvider>
    </StoreProvider>,
  );

/**
 * The given fields are assigned last and override the defaults. Without a displayName the
 * component counts as unnamed.
 */
function describeComponent(fields: Partial<DescribedComponent>): DescribedComponent {
  const Sample = (props: object) => <Text>{`shown with ${JSON.stringify(props)}`}</Text>;
  return Object.assign(
    Sample,
    { tags: new Set(), mocks: {}, shouldCreateSnapshot: true },
    fields,
  ) as DescribedComponent;
}

test('a component stands under each of its tags, and has a number when it has no name', () => {
  // Covers two tags on one component, a missing name and an empty one.
  const components = [
    describeComponent({ displayName: 'Both', tags: new Set(['global', 'fleet']) }),
    describeComponent({}),
    describeComponent({ displayName: '' }),
  ];
  const sections = makeStyleGuideSections(components).map(({ title, data }) => [title, data.map((item) => item.title)]);
  // These sections come from the tokens, so they are there whatever components are passed.
  expect(sections.slice(0, 2)).toEqual([
    ['Alignment', ['HorizontalAlignment']],
    ['Border', ['Border widths', 'Border radii']],
  ]);
  // A known tag keeps its section even when nothing has it. The unnamed components are numbered
  // from 1, and the empty name counts as none.
  expect(sections.slice(6)).toEqual([
    ['core design system', []],
    ['global', ['Both']],
    ['fleet', ['Both']],
    ['driver', []],
    ['workforceVideo', []],
    ['untagged', ['unknown1', 'unknown2']],
  ]);
});

// A path without numbers falls back to 0/0. In the last case 3 splits into one part, so the item
// stays undefined instead of becoming 0.
test.each([
  [undefined, { section: 0, item: 0 }],
  ['/design_system/styleGuide', { section: 0, item: 0 }],
  ['/design_system/styleGuide/3/2', { section: 3, item: 2 }],
  ['/design_system/styleGuide/3', { section: 3, item: undefined }],
])('the path %s shows %o', (path, expected) => {
  if (path) store.dispatch(globalReplaceNavigation(path));
  expect(selectDesignSystemCurrentStyleGuide(store.getState())).toEqual(expected);
});

describe('a story', () => {
  const value = (prop: string) => screen.getByTestId(`sample-value-${prop}`).textContent;

  test('goes through the samples of a prop in a circle', () => {
    show(<GlobalStyleGuideStoryComponent component={describeComponent({ mocks: { size: [1, 2, 3], only: ['x'] } })} />);
    // A prop with a single sample has nowhere to go, so it gets no arrows.
    expect(screen.queryByTestId('sample-→-only')).toBeNull();
    // One step back from the first of three samples lands on the last, 3; one step forward from
    // there returns to 1.
    fireEvent.click(screen.getByTestId('sample-←-size'));
    expect(value('size')).toBe('3');
    // The text is compared whole, so the order of the keys counts: only comes before size,
    // although the mocks name size first.
    expect(screen.getByText('shown with {"only":"x","size":3}')).toBeTruthy();
    fireEvent.click(screen.getByTestId('sample-→-size'));
    expect(value('size')).toBe('1');
  });

  test('gives only the props that the further samples name', () => {
    // Since storybookMocks names b alone, a isn't passed at all, and b is 3 instead of 2.
    const component = describeComponent({ mocks: { a: [1], b: [2] }, storybookMocks: { b: [3] } });
    show(<GlobalStyleGuideStoryComponent component={component} />);
    expect(screen.getByText('shown with {"b":3}')).toBeTruthy();
  });

  test('shows the demonstration in place of the samples', () => {
    // An empty list would be reported as missing mocks in a story without a demo.
    const component = describeComponent({ mocks: { a: [] }, demo: () => <Text>demo</Text> });
    show(<GlobalStyleGuideStoryComponent component={component} />);
    expect([screen.getByText('demo'), screen.queryByText(/shown with/)]).toEqual([expect.anything(), null]);
  });

  test('says what is missing, and shows the component as soon as it can', () => {
    // React logs errors that a boundary catches, which would fill the test output.
    vi.spyOn(console, 'error').mockImplementation(() => {});
    const Fussy = ({ size }: { readonly size: number }) => {
      // The first sample, 2, throws and the next, 1, fits, so the story has to leave the error
      // behind when the sample changes.
      if (size > 1) throw new Error('too large');
      return <Text>fits</Text>;
    };
    const described = { tags: new Set(), shouldCreateSnapshot: true };
    const fussy = Object.assign(Fussy, described, { mocks: { size: [2, 1] } }) as DescribedComponent;
    const { unmount } = show(<GlobalStyleGuideStoryComponent component={fussy} />);
    expect(screen.getByText('Error: too large')).toBeTruthy();
    fireEvent.click(screen.getByTestId('sample-→-size'));
    expect(screen.getByText('fits')).toBeTruthy();
    // Takes the first story off the page, so that the next query sees only the second one.
    unmount();
    show(<GlobalStyleGuideStoryComponent component={describeComponent({ mocks: { a: [1], b: [] } })} />);
    expect(screen.getByText('Error: not enough mocks for b')).toBeTruthy();
  });
});

test('the search finds items in any case, each with its place in the whole list', () => {
  // The title contains the search word, so its absence below shows that a search leaves the menu
  // out.
  const menu = [{ title: 'Menu', data: [{ title: 'Toggle border colours', action: { type: 'SAMPLE', payload: {} } }] }];
  const { container } = show(<InternalStyleGuideDrawerComponent items={makeStyleGuideSections([])} menu={menu} />);
  // A function, because the list has to be read again after the search changes it.
  const entries = () =>
    within(container)
      .queryAllByText(/border|distances/i)
      .map((entry) => entry.textContent);
  expect(entries()).toEqual(['Toggle border colours', 'Border', 'Border widths', 'Border radii', 'Distances']);
  fireEvent.change(screen.getByTestId('style-guide-search'), { target: { value: 'BORDER' } });
  expect(entries()).toEqual(['Border', 'Border widths', 'Border radii']);
  fireEvent.click(screen.getByText('Border radii'));
  // Border is the second section and Border radii its second item, hence 1/1. In the filtered list
  // the section would come first, so 0/1 would mean that the place was counted there.
  expect(selectGlobalCurrentPath(store.getState())).toBe('/design_system/styleGuide/1/1');
});

const greeting = <Text>hi</Text>;

// Covers an escaped line break, nested and empty objects, a function whose body is left out, and
// an element printed as markup.
test.each([
  ['a\nb', "'a\\nb'"],
  [undefined, 'undefined'],
  [{ a: [1, null], b: {} }, '{ a: [1, null], b: {} }'],
  [() => {}, '() => …'],
  [greeting, '<Text>hi</Text>'],
])('%o reads as %s', (value, text) => expect(formatValue(value)).toBe(text));
