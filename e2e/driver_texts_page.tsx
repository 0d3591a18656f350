/** The texts that a driver has to read in every language, in their places on a phone 360 points wide, for `driver_texts.e2e.ts`. */
import type { ComponentType, ReactNode } from 'react';
import { createRoot } from 'react-dom/client';
import { StyleSheet, View } from 'react-native';
import { GlobalBaseAlertComponent } from '#alerts/blocking_alerts/global_base_alert_component.tsx';
import { GlobalBigButtonAlertComponent } from '#alerts/blocking_alerts/global_big_button_alert_component.tsx';
import { AppProviders } from '#app/app_providers.tsx';
import { defaultLocale } from '#core/texts/locale_constants.ts';
import type { GlobalButtonProps } from '#design_system/buttons/buttons_types.ts';
import { GlobalButtonComponent } from '#design_system/buttons/global_button_component.tsx';
import { GlobalButtonDrawerComponent } from '#design_system/buttons/global_button_drawer_component.tsx';
import { DriverHosDutyStatusBadgeComponent } from '#design_system/duty_status/driver_hos_duty_status_badge_component.tsx';
import type { DutyStatusEntry } from '#design_system/duty_status/duty_status_entry_constants.ts';
import {
  DutyStatuses,
  EU_DUTY_STATUS_AVAILABLE,
  EU_DUTY_STATUS_RESTING,
  EU_DUTY_STATUS_WORKING,
} from '#design_system/duty_status/duty_status_entry_constants.ts';
import { GlobalGaugeComponent } from '#design_system/gauges/global_gauge_component.tsx';
import { GlobalNavbarComponent } from '#design_system/navigation_bars/global_navbar_component.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalNavRowComponent } from '#design_system/rows/global_nav_row_component.tsx';
import { GlobalSelectableRowComponent } from '#design_system/rows/global_selectable_row_component.tsx';
import { globalGotDeviceInfo } from '#frame/phone/device_info_actions.ts';
import type { TranslatableText } from '#localization/translate.ts';
import type { TranslationKey } from '#localization/translations/english.ts';
import { english } from '#localization/translations/english.ts';
import type { TranslateProps } from '#localization/with_translate.tsx';
import { withTranslate } from '#localization/with_translate.tsx';
import { createTestStore } from '#test/apps/every_app.ts';

const noop = () => {};
/**
 * `Object.keys` gives plain strings; the cast restores the names of the keys, which `english`
 * defines.
 */
const keys = Object.keys(english) as TranslationKey[];
/**
 * Sections pick many of their texts by pattern, so a new key that fits is drawn without a change
 * here. The texts come in the order of `english`, and a pattern that fits nothing draws nothing.
 */
const keysLike = (pattern: RegExp) => keys.filter((key) => pattern.test(key));

/** A text with everything that its placeholders may need. */
const text = (id: TranslationKey): TranslatableText => ({ id, variables });
/**
 * Each text gets the whole set, whichever placeholders it has. `text` reads it when called, and
 * the constant `ok` below does so while the module loads, so this must stay above `ok`.
 */
const variables = {
  violationTime: '13:30 EST',
  minutesToViolation: 30,
  numHours: 10,
  unsubmittedDays: 12,
  numSegments: 12,
  hrs: 12,
  mins: 45,
  length: 12,
  vehicleName: 'Truck 4711',
  templateName: 'NSC Standard 13',
  clockSkewMinutes: 12,
  numUnsafeDvirs: 12,
  numCheckedDefects: 12,
  numAllDefects: 45,
  daysToSubmit: 12,
  photoName: '1',
  formattedDate: '12/31/2024 13:30',
  unit: 'km',
  dvirNoun: 'DVIR',
  currentDutyStatus: 'ON',
};

/**
 * `withTranslate` supplies the translating functions, so callers give only the texts. Without a
 * detail the row gets no subheaders at all, rather than an empty one.
 */
const Row = withTranslate(function Row(
  props: TranslateProps & { readonly header: TranslatableText; readonly detail?: TranslatableText | undefined },
) {
  const { translateProp, header, detail } = props;
  return (
    <GlobalNavRowComponent
      header={translateProp(header)}
      subheaders={detail ? [translateProp(detail)] : undefined}
      onPress={noop}
    />
  );
});

/**
 * Title and right button are optional and stay undefined when left out. The left button is a bare
 * sign that needs no translation but takes its room from the title.
 */
const NavBar = withTranslate(function NavBar(
  props: TranslateProps & { readonly title?: TranslationKey; readonly right?: TranslationKey },
) {
  const { translate, title, right } = props;
  return (
    <GlobalNavbarComponent leftButton="<" title={title && translate(title)} rightButton={right && translate(right)} />
  );
});

/** The home page's row: one line, since its card has a fixed height. */
const StatusRow = withTranslate(function StatusRow({ translate, entry }: StatusProps) {
  // Of 360 points the margins take 16 and 36, which leaves 308 for the badge, a gap of 16 and the
  // label. The time in brackets belongs to the same line, so a label has to leave room for it.
  return (
    <View style={styles.statusRow}>
      <DriverHosDutyStatusBadgeComponent dutyStatusEntry={entry} size="small" />
      <View style={styles.statusText}>
        <GlobalTextComponent fontSize="regular" fontWeight="medium" numberOfLines={1}>
          {`${translate(entry.LabelId)} (03:24)`}
        </GlobalTextComponent>
      </View>
    </View>
  );
});

/**
 * `LabelId` of the entry is the translation key, so the row and the tile draw the same label in
 * different spaces.
 */
interface StatusProps extends TranslateProps {
  readonly entry: DutyStatusEntry;
}

/** The picker's tile, as small as it gets with a label: seven statuses on a phone of this width. */
const StatusTile = withTranslate(function StatusTile({ translate, entry }: StatusProps) {
  // The tile is 110 points wide. Borders of 2 and insets of 16 on both sides leave 74 for the
  // label, and what is higher than 30 is hidden. A long word or one line too many therefore counts
  // as cut.
  return (
    <View style={styles.tile}>
      <DriverHosDutyStatusBadgeComponent dutyStatusEntry={entry} />
      <View style={styles.tileLabel}>
        <GlobalTextComponent
          fontWeight="medium"
          styleOverrideDesignSystemWithDesignerApproval={styles.tileText}
          textAlign="center"
        >
          {translate(entry.LabelId)}
        </GlobalTextComponent>
      </View>
    </View>
  );
});

/**
 * The time in the middle is fixed, while the caption and the word under the time are translated.
 * Those two have to fit the size, which the caller gives.
 */
const Dial = withTranslate(function Dial(
  props: TranslateProps & {
    readonly size: number;
    readonly caption: TranslationKey;
    readonly word?: TranslationKey | undefined;
  },
) {
  const { translate, size, caption, word } = props;
  return (
    <View style={styles.dial}>
      <GlobalGaugeComponent
        color="warning"
        label={translate(caption, variables)}
        progressLabel="10:45"
        progressSublabel={word && translate(word)}
        size={size}
      />
    </View>
  );
});

const Statement = withTranslate(function Statement({
  translate,
  id,
}: TranslateProps & { readonly id: TranslationKey }) {
  // The vehicle type is put into the sentence as a word of the same language, so it has to be
  // translated first and can't stand in `variables`.
  const vehicleType = translate('reusable-noun-trailer');
  return (
    <View style={styles.statement}>
      <GlobalTextComponent fontSize="large" id={id} textAlign="center" variables={{ ...variables, vehicleType }} />
    </View>
  );
});

/**
 * Titles and subtitles are given as keys, which `Alert` turns into texts with their variables.
 * Buttons come ready made, since their colours differ.
 */
interface AlertProps {
  readonly title: TranslationKey;
  readonly subtitle?: TranslationKey;
  readonly buttons: readonly GlobalButtonProps[];
}
/**
 * Draws the alert's component directly in the page, so that several can stand below each other and
 * be measured together. Dismissing does nothing, which keeps them there.
 */
const Alert = ({ title, subtitle, buttons }: AlertProps) => (
  <View style={styles.alert}>
    <GlobalBigButtonAlertComponent
      blockingAlertId="0"
      content={{ title: text(title), subtitle: subtitle && text(subtitle), buttons }}
      dismiss={noop}
    />
  </View>
);

/** An alert's question, on a phone 320 points wide. */
const Question = ({ answer }: { readonly answer: TranslationKey }) => (
  <View style={styles.question}>
    <GlobalBaseAlertComponent
      blockingAlertId="0"
      content={{
        title: text('reusable-noun-warning'),
        primaryButtonText: text(answer),
        cancelButtonText: text('reusable-verb-cancel'),
      }}
      dismiss={noop}
    />
  </View>
);

const ok: GlobalButtonProps = { label: text('reusable-interjection-okAllCaps'), color: 'primary', style: 'large' };
/**
 * Without a colour the button keeps its default. Callers that map over keys wrap this in a
 * function of one argument, since `map` would otherwise hand over the index as the colour.
 */
const largeButton = (id: TranslationKey, color?: GlobalButtonProps['color']): GlobalButtonProps => ({
  label: text(id),
  color,
  style: 'large',
});
/**
 * Each button has a row of its own, 328 points wide: 360 less a margin of 16 on either side.
 */
const Buttons = (props: { readonly ids: readonly TranslationKey[] }) =>
  props.ids.map((id) => (
    <View key={id} style={styles.button}>
      <GlobalButtonComponent label={text(id)} color="primary" />
    </View>
  ));

const { OffDuty, SleeperBerth, WaitingTime, OnDuty, Driving, PersonalConveyance, YardMove } = DutyStatuses;
const statuses = [OffDuty, SleeperBerth, WaitingTime, OnDuty, Driving, PersonalConveyance, YardMove];
/**
 * The two ways to end a status are added for the tiles only. Rows and phrases use the seven
 * statuses alone.
 */
const choices = [...statuses, DutyStatuses.OffDutyEndPersonalConveyance, DutyStatuses.OnDutyEndYardMove];

// Slots of 0.33 and 0.5 of 342 points, less the space around each dial.
const canadianDialSize = 89;
/**
 * The space is the margin of 12 on both sides. Half of 342 is 171, less 24 is 147; 0.33 of 342 is
 * about 113, less 24 is 89. A change of the `dial` style has to be carried over to both sizes.
 */
const dialSize = 147;
/**
 * The words are dealt out in turn: with two words the third dial gets the first again. Without
 * words the index is `i % 0`, which is NaN, so the word is undefined and the dial has only its
 * caption.
 */
const dials = (size: number, captions: readonly TranslationKey[], words: readonly TranslationKey[] = []) => (
  <View style={styles.grid}>
    {captions.map((caption, i) => (
      <Dial key={caption} caption={caption} size={size} word={words[i % words.length]} />
    ))}
  </View>
);
const dialWords = keysLike(/^reusable-nounUpperCase-|^reusable-adjUpperCase-/);

/** Buttons that name any of the statuses. */
const StatusButtons = withTranslate(function StatusButtons({ translate }: TranslateProps) {
  // Each of the seven statuses goes into each of the three phrases, which makes 21 buttons. The
  // status is translated before it is put in, so the longest name meets the longest phrase in
  // every language.
  const phrases = [
    'driver-prompt-goDutyStatus',
    'driver-prompt-stayInDutyStatus',
    'engineRestart-prompt-returnToDutyStatus',
  ];
  return statuses.flatMap(({ LabelId }) =>
    phrases.map((id) => (
      <View key={LabelId + id} style={styles.button}>
        <GlobalButtonComponent label={{ id, variables: { dutyStatus: translate(LabelId) } }} style="large" />
      </View>
    )),
  );
});

/**
 * The sections are functions, not finished elements: nothing in them is drawn before `show` asks
 * for it. That also lets them use `DefectRow` and `styles`, which are defined further down.
 * `satisfies` checks their shape but keeps their names for the type `DriverTexts`.
 */
const sections = {
  dutyStatuses: () => (
    <>
      <NavBar title="reusable-noun-hoursOfService" right="reusable-noun-settings" />
      <NavBar title="hos-label-selectDutyStatus" />
      {statuses.map((entry) => (
        <StatusRow key={entry.LabelId} entry={entry} />
      ))}
      <View style={styles.grid}>
        {choices.map((entry) => (
          <StatusTile key={entry.LabelId} entry={entry} />
        ))}
      </View>
      {[EU_DUTY_STATUS_RESTING, EU_DUTY_STATUS_WORKING, EU_DUTY_STATUS_AVAILABLE].map((id) => (
        <Row key={id} header={{ id }} />
      ))}
      <StatusButtons />
      {(['ymPcDisabledDueToNoEngineConnectivity', 'endYmPcDisabledDueToNoEngineConnectivity'] as const).map(
        (reason) => (
          <Alert
            key={reason}
            title={`dutystatus-promptTitle-${reason}`}
            subtitle={`dutystatus-promptSubtitle-${reason}`}
            buttons={[ok]}
          />
        ),
      )}
      <Alert
        title="dutystatus-promptTitle-pcDisabled"
        subtitle="dutystatus-promptSubtitle-pcDisabledDueToDistanceLimitExceeded"
        buttons={[ok]}
      />
      <Alert
        title="driver-prompt-doneForTheDay"
        buttons={[largeButton('driver-prompt-offDutyAndSignOut', 'HOS-offDuty')]}
      />
      <Alert
        title="hos-prompt-locationMissing"
        buttons={[largeButton('hos-prompt-setDutyStatus', 'danger'), largeButton('hos-prompt-cancelDutyStatus')]}
      />
      <Alert
        title="hos-remain-in-duty-status-signout-prompt-title"
        buttons={keysLike(/^hos-remain-in-duty-status-signout-prompt-button-/).map((id) => largeButton(id))}
      />
    </>
  ),
  // The dials come in both sizes, the last group without words. Each notice then gets the message
  // of its kind: a key that ends in “warning-title” takes the warning's, any other the violation's
  // on duty. The two messages that no title takes follow in rows of their own.
  noticesBeforeViolations: () => (
    <>
      {dials(dialSize, ['hos-gaugeLabel-untilBreak', 'reusable-noun-drive', 'reusable-noun-shift'], dialWords)}
      {dials(canadianDialSize, ['reusable-verb-driving', 'hos-label-onDuty', 'hos-label-offDuty'], dialWords)}
      {dials(dialSize, ['hos-label-cycle', ...keysLike(/^restMode-guageLabel-|^liveTacho-gaugeLabel-/)])}
      {keysLike(/^hos-notification-.*-title$/).map((id) => (
        <Row
          key={id}
          header={text(id)}
          detail={text(
            id.endsWith('warning-title')
              ? 'hos-notification-reusable-warning-message'
              : 'hos-notification-reusable-violation-messageOnDuty',
          )}
        />
      ))}
      <Row header={text('hos-notification-restbreak-warning-message')} />
      <Row header={text('hos-notification-reusable-violation-messageDriving')} />
    </>
  ),
  // The pattern `/ertif/` leaves out the first letter so that it finds “certify”, “Certify” and
  // “recertify” alike. Of these keys the rows take those of four groups, without the singular
  // forms. `hos-recertify-logs-save` thus appears twice, as a button and as a row.
  certification: () => (
    <>
      <NavBar title="reusable-prompt-certify-logs" right="reusable-verb-skip" />
      <NavBar title="hos-label-unassignedDriving" right="reusable-verb-selectAll" />
      <NavBar title="hos-label-unassignedDriving" right="reusable-verb-clearAll" />
      <Statement id="drivingSegments-confirmation-certifyDataEntriesTrueAndCorrect" />
      <Statement id="hos-message-finalizeLogs" />
      <Statement id="hos-recertify-logs-finalizeLogs" />
      <GlobalButtonDrawerComponent
        primary={{ label: text('reusable-prompt-agree-and-certify') }}
        secondary={{ label: text('reusable-prompt-notReadyCancel') }}
      />
      <Buttons
        ids={[
          'reusable-prompt-agreeSubmit',
          'hos-prompt-certifyAndSubmit',
          'hos-label-certified',
          'hos-recertify-logs-save',
          'hos-prompt-acceptEditAndRecertify',
          'drivingSegments-prompt-claimAndRecertify',
          'drivingSegments-prompt-claimSegmentsPlural',
          'drivingSegments-prompt-ignoreSegmentsPlural',
        ]}
      />
      <Alert
        title="hos-alerts-uncertifiedLogsPlural"
        buttons={[
          largeButton('reusable-prompt-reviewAndCertify', 'primary'),
          largeButton('reusable-verb-remindMeLater'),
        ]}
      />
      {keysLike(/ertif/)
        .filter((key) => /^(home|hos|wizard|sixMonth)/.test(key) && !key.endsWith('Singular'))
        .map((id) => (
          <Row key={id} header={text(id)} />
        ))}
    </>
  ),
  // One key can be drawn in several places: a `dvir-prompt-` key such as one for “create” is a
  // button first and a row later, where the width differs. `ontinue` finds the word with a small
  // or a capital letter.
  inspection: () => (
    <>
      <NavBar title="dvir-label-plural" />
      <NavBar right="reusable-prompt-transfer" />
      {keysLike(/^dvir-certifyAndSubmitMessage-(ca|.*Name)$/).map((id) => (
        <Statement key={id} id={id} />
      ))}
      <Buttons
        ids={keysLike(/^dvir-prompt-(certify|create|add|go|keep|perform|resolve|switch)|^roadside-label-.*ontinue/)}
      />
      <Alert
        title="roadside-label-readyForInspection"
        subtitle="roadside-label-readyForInspectionDetail"
        buttons={[ok]}
      />
      {keysLike(/^dvir-defect-/).map((id) => (
        <DefectRow key={id} id={id} />
      ))}
      {keysLike(/^dvir-(label|message|alert|section|prompt)|^roadside-(label|error)-/).map((id) => (
        <Row key={id} header={text(id)} />
      ))}
    </>
  ),
  // Only the answer differs from one question to the next, as it has to share the alert's width
  // with “Cancel”. `as const` keeps the ids as exact keys; as plain strings they wouldn't be
  // accepted as an `answer`.
  questions: () =>
    (
      [
        'hos-label-selectVehicle',
        'home-tile-signout',
        'reusable-verb-certify',
        'reusable-verb-download',
        'reusable-verb-install',
        'reusable-verb-proceed',
        'reusable-verb-remove',
      ] as const
    ).map((id) => <Question key={id} answer={id} />),
} as const satisfies Record<string, () => ReactNode>;

/**
 * The check box takes a part of the row, so a defect's name has less room than in a plain row. The
 * section above may name this constant before its definition because it runs only after the whole
 * module has loaded.
 */
const DefectRow = withTranslate(function DefectRow({
  translate,
  id,
}: TranslateProps & { readonly id: TranslationKey }) {
  return <GlobalSelectableRowComponent header={translate(id)} selectState="unselected" style="check" />;
});

/**
 * Several of these numbers are limits that the texts are measured against, so they have to follow
 * the app's own layout. The phone is as wide as the viewport that the test sets, and a question
 * has 320 less two margins of 16, which is 288.
 */
const styles = StyleSheet.create({
  phone: { width: 360, backgroundColor: '#FFFFFF' },
  statusRow: { flexDirection: 'row', alignItems: 'center', margin: 16, marginRight: 36 },
  statusText: { flex: 1, marginLeft: 16 },
  grid: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center' },
  tile: {
    alignItems: 'center',
    borderColor: '#CCCCCC',
    borderRadius: 6,
    borderWidth: 2,
    height: 110,
    margin: 6,
    paddingTop: 26,
    width: 110,
  },
  tileLabel: { position: 'absolute', bottom: 8, left: 16, right: 16, maxHeight: 30, overflow: 'hidden' },
  tileText: { fontSize: 11 },
  dial: { margin: 12 },
  statement: { margin: 24 },
  button: { marginHorizontal: 16, marginVertical: 4 },
  alert: { margin: 16 },
  question: { margin: 16, width: 288 },
});

/**
 * There is one store and one root for the life of the page. Each call of `show` replaces what the
 * last one drew and changes the language in the same store.
 */
const store = createTestStore();
const root = createRoot(document.body.appendChild(document.createElement('div')));

export type DriverTexts = keyof typeof sections;
/**
 * A function without props that returns nodes is a component, so each section can be used as one.
 * The type also lets `show` look it up by any of the names.
 */
const sectionComponents: Readonly<Record<DriverTexts, ComponentType>> = sections;

/**
 * Returns before the section is drawn, so the caller has to wait for the test id, for example
 * “inspection fr”, before it measures anything.
 */
function show(section: DriverTexts, language: string): void {
  // The language is set before the render, so that the section is drawn in it from the start. The
  // rest of the locale stays at its default, and only the texts differ between two runs.
  store.dispatch(globalGotDeviceInfo({ deviceLocale: { ...defaultLocale, language } }));
  const Section = sectionComponents[section];
  // The key changes with the section and the language, so React builds the view anew and no state
  // or measured size is carried over from the language before.
  root.render(
    <AppProviders store={store}>
      <View key={section + language} style={styles.phone} testID={`${section} ${language}`}>
        <Section />
      </View>
    </AppProviders>,
  );
}

/**
 * The test takes the names from here and goes through them, so a new section is checked as soon as
 * it stands in `sections`.
 */
const driverTextsPage = { show, sections: Object.keys(sections) as DriverTexts[] };
export type DriverTextsPage = typeof driverTextsPage;
// A constant of a module can't be seen from outside it. As a property of `globalThis` it can be
// reached by the functions that the test runs in the page.
Object.assign(globalThis, { driverTextsPage });
