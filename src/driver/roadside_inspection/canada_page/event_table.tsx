/** Draws one of the Canadian report's tables of events from its description. */

import { Fragment } from 'react';
import { themedColors } from '#design_system/themes/themed_object_constants.ts';
import { distances } from '#design_system/tokens/spacing_constants.ts';
import { withBreaksAfterSlashes } from '#device/screen/slash_breaks.ts';
import type { EldEventDayGroup } from '#driver/roadside_inspection/canada_report/event_row_types.ts';
import { TableKit, toDay } from '#driver/roadside_inspection/table_kit/table_kit.tsx';
import type { TranslateProps } from '#localization/localization_context.tsx';
import type { TranslationKey } from '#localization/translations/english.ts';
import { withTranslate } from '#localization/with_translate.tsx';

type Translate = TranslateProps['translate'];
type Label = TranslationKey | ((translate: Translate) => string);

export interface EventColumn<Row> {
  readonly header: Label;
  readonly size: number;
  readonly cell: (row: Row, timezone: string) => string | number | undefined;
  /** Ends the cell's test id; a column without it has none. */
  readonly field?: string;
}

export interface EventTableLayout<Row> {
  readonly title?: {
    readonly label: Label;
    readonly color: 'blue500' | 'purple500' | 'green900' | 'orange400' | 'teal400' | 'neutral500' | 'yellow400';
  };
  readonly minWidth: number;
  readonly columns: readonly EventColumn<Row>[];
  /** Of keys and test ids. */
  readonly prefix: string;
}

interface EventTableProps<Row> extends TranslateProps {
  readonly timezone: string;
  /** One of the two. */
  readonly events?: readonly Row[];
  readonly eventsGroupedByDay?: readonly EldEventDayGroup<Row>[];
}

const { Table, Title, Head, Body, Row: Line, Cell, RowDivider } = TableKit;

export function makeEventTable<Row>({ title, minWidth, columns, prefix }: EventTableLayout<Row>) {
  function EventTable({ events, eventsGroupedByDay, timezone, translate }: EventTableProps<Row>) {
    const say = (label: Label) => (typeof label === 'string' ? translate(label) : label(translate));
    const drawRows = (rows: readonly Row[], idStart: string) =>
      rows.map((row, index) => {
        const id = `${idStart}-${index}`;
        return (
          <Line key={id}>
            {columns.map(({ header, size, cell, field }) => (
              <Cell key={say(header)} size={size} testID={field && `${id}-${field}`}>
                {cell(row, timezone)}
              </Cell>
            ))}
          </Line>
        );
      });
    return (
      <Table
        marginBottom={distances.xl}
        minWidth={minWidth}
        // The day's colours in both themes, since the title's letters stay white.
        title={title && <Title backgroundColor={themedColors.day[title.color]}>{say(title.label)}</Title>}
      >
        <Head>
          <Line>
            {columns.map(({ header, size }) => (
              <Cell key={say(header)} size={size}>
                {withBreaksAfterSlashes(say(header))}
              </Cell>
            ))}
          </Line>
        </Head>
        <Body>
          {events && drawRows(events, prefix)}
          {eventsGroupedByDay?.map(({ timestamp, values }, day) => (
            <Fragment key={timestamp}>
              <RowDivider>{toDay(timestamp, timezone)}</RowDivider>
              {drawRows(values, `${prefix}-${day}`)}
            </Fragment>
          ))}
        </Body>
      </Table>
    );
  }
  return withTranslate(EventTable);
}
