/*
 * Renders whole tables with a store behind them and checks what reaches the DOM: column widths,
 * stripes, sideways overflow and the parts left out. The build info is mocked for all the tests
 * here, so a wrongly filled container disappears.
 */
import { screen } from '@testing-library/react';
import { Fragment } from 'react';
import { expect, test, vi } from 'vitest';
import { TableKit, toDay } from '#driver/roadside_inspection/table_kit/table_kit.tsx';
import { showWithStore } from '#test/screens/show_with_store.tsx';

// Only there do the containers look at what they are given.
vi.mock('#core/build/build_info.ts', async (original) => ({ ...(await original<object>()), isDevBundle: () => true }));

const { Table, Title, Head, Body, Row, Cell, RowDivider } = TableKit;

test('weights become widths, and stripes count through fragments and dividers', () => {
  const row = (id: string) => (
    <Row>
      <Cell size={68} testID={id} />
      <Cell size={91} />
      <Cell size={385} />
    </Row>
  );
  showWithStore(
    <Table minWidth={700}>
      <Body>
        <Fragment key="day">
          <RowDivider>{toDay(0, 'UTC')}</RowDivider>
          {row('first')}
        </Fragment>
        {row('second')}
      </Body>
    </Table>,
  );
  // The test ID sits on a cell's text, so two parents up is the row.
  const [first, second] = ['first', 'second'].map((id) => screen.getByTestId(id).parentElement?.parentElement);
  // The weights add up to 544: 68 / 544 is 12.5%, and 91 / 544 is 16.728%, rounded to 16.73%.
  expect([...(first?.querySelectorAll<HTMLElement>(':scope > *') ?? [])].map(({ style }) => style.width)).toEqual([
    '12.5%',
    '16.73%',
    '70.77%',
  ]);
  // The divider takes place 0, so the first row is 1 and striped, the second 2 and plain.
  expect(first?.className).not.toBe(second?.className);
});

test.each([
  ['wider than the phone scrolls sideways', 700, 'auto'],
  ['as wide as the phone stands still', undefined, 'hidden'],
])('a table %s', (_, minWidth, overflow) => {
  const { container } = showWithStore(
    <Table minWidth={minWidth}>
      <Body />
    </Table>,
  );
  const overflows = [...container.querySelectorAll('*')].map((element) => getComputedStyle(element).overflowX);
  expect(overflows.filter(Boolean)).toEqual([overflow]);
});

test("a developer's bundle knows every part through its theme, and leaves out what is wrongly filled", () => {
  const row = (text: string) => (
    <Row>
      <Cell>{text}</Cell>
    </Row>
  );
  const title = 'title ';
  // The second body holds a cell outside a row, so it goes as a whole, its valid row included.
  const { container } = showWithStore(
    <Table title={<Title>{title}</Title>}>
      <Head>{row('head ')}</Head>
      <Body>{row('body')}</Body>
      <Body>
        {row('beside a stray cell')}
        <Cell />
      </Body>
    </Table>,
  );
  expect(container.textContent).toBe('title head body');
});
