/*
 * Shows the form that sends a driver's recent logs out, with fields chosen by the request type in
 * the route. Typed text does not stay in the component: each keystroke is dispatched as a field
 * change, and the form selectors bring the new value back as a prop. Submitting passes no values
 * along, so the store has to hold what is to be sent. The route type can vanish before the page
 * does, which is why the connected component freezes then, and unmounting clears the form.
 */
import { useEffect } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { addCalendarDays, formatDateTime } from '#core/time/date_time.ts';
import { GlobalButtonDrawerComponent } from '#design_system/buttons/global_button_drawer_component.tsx';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalNavbarComponent } from '#design_system/navigation_bars/global_navbar_component.tsx';
import { GlobalKeyboardAvoidingViewComponent } from '#design_system/pages/global_keyboard_avoiding_view_component.tsx';
import { GlobalPageComponent } from '#design_system/pages/global_page_component.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { GlobalTextInputComponent } from '#design_system/text_inputs/global_text_input_component.tsx';
import type { GlobalTextInputProps } from '#design_system/text_inputs/text_inputs_types.ts';
import { distances } from '#design_system/tokens/spacing_constants.ts';
import { selectDriverHosFeatureCanadaEldEnabled } from '#driver/hos/duty_status/driver_hos_duty_status_features_selectors.ts';
import { driverHosTransferLogsSubmit } from '#driver/hos/transfer/driver_hos_transfer_logs_actions.ts';
import {
  selectDriverHosTransferLogsDuration,
  selectDriverHosTransferLogsIsPending,
  selectDriverHosTransferLogsIsWaitingForChanges,
} from '#driver/hos/transfer/driver_hos_transfer_logs_selectors.ts';
import { selectDriverHosSettingsTimezone } from '#driver/hos_state/driver_hos_settings_selectors.ts';
import { selectDriverCurrentHosTransferLogsRequestType } from '#driver/routes/driver_route_params_selectors.ts';
import { selectGlobalNowMsWithHoursPrecision } from '#frame/clocks/heartbeat_selectors.ts';
import type { FieldChange } from '#frame/forms/forms_actions.ts';
import { globalChangeField, globalClearForm } from '#frame/forms/forms_actions.ts';
import type { FormKey } from '#frame/forms/forms_constants.ts';
import {
  selectDriverHosTransferLogsCommentsFormText,
  selectDriverHosTransferLogsEmailFormText,
  selectDriverHosTransferLogsEmailSenderFormText,
} from '#frame/forms/forms_selectors.ts';
import type { TranslateProps } from '#localization/localization_context.tsx';
import type { TranslationKey } from '#localization/translations/english.ts';
import { withTranslate } from '#localization/with_translate.tsx';
import { DriverTransferLogsRequestType } from '#navigation/driver_paths_constants.ts';
import { popNavigationCallback } from '#navigation/navigation_actions.ts';

/**
 * Data props come from the selectors at the end, callbacks from the action map there, and
 * `translate` from `withTranslate`. The names have to match across all three.
 */
interface Props extends TranslateProps {
  /**
   * Undefined as soon as the route is not a transfer page, for example right after going back.
   */
  readonly requestType: DriverTransferLogsRequestType | undefined;
  /**
   * Decides which calendar dates the period line names, so the same instant can show as another
   * day in another zone.
   */
  readonly timezone: string;
  /**
   * Comes from a clock with hour precision. The page only prints dates, so finer ticks would
   * rerender it for nothing.
   */
  readonly nowMs: number;
  /**
   * An empty string means nothing is typed, and that keeps the send button disabled for a custom
   * recipient.
   */
  readonly email: string;
  readonly emailSender: string;
  readonly comments: string;
  /**
   * Puts the send button into its loading state.
   */
  readonly isPending: boolean;
  /**
   * Only adds a line of text under the fields; the button does not depend on it.
   */
  readonly isWaitingForChanges: boolean;
  /** In days. */
  readonly logDuration: number;
  /**
   * Has to be true, together with the Transport Canada request type, for the sender field to
   * appear.
   */
  readonly hasCanadaEldEnabled: boolean;
  readonly onGoBack: () => void;
  readonly onChangeField: (change: FieldChange) => void;
  /**
   * Takes the form's name rather than a single field, so one call covers all the fields of this
   * page.
   */
  readonly onClearForm: (formName: string) => void;
  readonly onSubmit: () => void;
}

/**
 * Also the first part of the field keys used below, such as
 * `driverHosLogsTransferPage.email.text`. Change them together, or clearing on unmount would no
 * longer reach the typed text.
 */
const FORM_NAME = 'driverHosLogsTransferPage';
/** What the comment field of the authorities' data file holds. */
const MAX_COMMENT_LENGTH = 60;

/** Hands the logs of the recent days to an authority, or mails them. */
export function DriverHosTransferLogsPage(props: Props) {
  // Only the values used several times or needed by the effect are taken out; the others are read
  // from `props` where they are used.
  const { requestType, email, emailSender, onClearForm, translate } = props;
  // The effect does nothing on mount and returns the clearing call as its cleanup, so the form is
  // emptied when the page unmounts. It has to stay above the early return, because React needs the
  // same hooks in the same order on every render.
  useEffect(() => () => onClearForm(FORM_NAME), [onClearForm]);
  if (!requestType) return null;

  // These two types add an address field above the comments. With any other type the form is just
  // the period and the optional comments, and the button is enabled at once.
  const isToAnyAddress = requestType === DriverTransferLogsRequestType.emailToCustomRecipient;
  const isToCanada = requestType === DriverTransferLogsRequestType.emailToTransportCanada;
  // Takes the field first and returns the handler for its text input.
  // `change('driverHosLogsTransferPage.email.text')` gives a function that, called with `a`,
  // dispatches that key with the value `a`.
  const change = (field: FormKey) => (value: string) => props.onChangeField({ field, value });
  return (
    <GlobalPageComponent testID={`DriverHosTransferLogsPage${requestType}`}>
      <GlobalNavbarComponent
        leftButton="<"
        leftButtonOnPress={props.onGoBack}
        title={translate('reusable-prompt-transfer')}
      />
      <GlobalKeyboardAvoidingViewComponent style={styles.fill}>
        <ScrollView contentContainerStyle={styles.form} keyboardShouldPersistTaps="handled">
          <GlobalTextComponent fontSize="regular" fontWeight="medium" lineHeight="regular">
            {formatPeriod(props)}
          </GlobalTextComponent>
          {isToAnyAddress && (
            <Field
              {...emailInput}
              labelId="hosTransferPage-label-emailLogsTo"
              onChangeText={change('driverHosLogsTransferPage.email.text')}
              placeholder={translate('hosTransferPage-input-emailLogsTo')}
              testID="hosTransferPage-input-emailLogsTo"
              value={email}
            />
          )}
          {isToCanada && props.hasCanadaEldEnabled && (
            <Field
              {...emailInput}
              labelId="hosTransferPage-subtitle-senderEmail"
              onChangeText={change('driverHosLogsTransferPage.emailSender.text')}
              placeholder={translate('hosTransferPage-input-senderEmail')}
              testID="hosTransferPage-input-senderEmail"
              value={emailSender}
            />
          )}
          <Field
            labelId="reusable-label-commentsOptional"
            maxLength={MAX_COMMENT_LENGTH}
            onChangeText={change('driverHosLogsTransferPage.comments.text')}
            placeholder={translate('reusable-noun-comments')}
            testID="hosTransferPage-input-commentsOptional"
            value={props.comments}
          />
          {props.isWaitingForChanges && (
            <GlobalTextComponent
              fontSize="regular"
              id="connectivity-phrase-savingChanges"
              testID="hosTransferPage-savingChanges"
            />
          )}
        </ScrollView>
        <GlobalButtonDrawerComponent
          primary={{
            isDisabled: (isToAnyAddress && !email) || (isToCanada && !emailSender),
            isLoading: props.isPending,
            label: { id: 'reusable-prompt-transfer' },
            onPress: props.onSubmit,
            testID: 'DriverHosTransferLogsSend',
          }}
        />
      </GlobalKeyboardAvoidingViewComponent>
    </GlobalPageComponent>
  );
}

/**
 * Words the period from `logDuration` days ago up to today. With a duration of 8 and a clock on
 * Jun 10, 2024, it runs from Jun 2 to Jun 10, so both end dates are named and the text spans nine
 * calendar dates.
 */
function formatPeriod({ nowMs, logDuration, timezone, translate }: Props): string {
  // Both ends go through this one formatter, so they share format and timezone.
  const formatDate = (ms: number) => formatDateTime(ms, 'll', timezone);
  // The start is found by a negative step from now. The zone goes into the day arithmetic as well
  // as the formatting; with different zones there, the start could be off by a day near midnight.
  return translate('hos-label-transferLogs', {
    sendDatafile: translate('reusable-nounLowerCase-logs'),
    startMoment: formatDate(addCalendarDays(nowMs, -logDuration, timezone)),
    todayMoment: formatDate(nowMs),
  });
}

/**
 * Shared by the recipient and the sender field. Correction and capitals are off because they would
 * alter an address while it is typed. `as const` keeps values such as `none` as literal types,
 * which the input's props need; plain strings would be too wide.
 */
const emailInput = {
  autoCapitalize: 'none',
  autoCorrect: false,
  blurOnSubmit: true,
  keyboardType: 'email-address',
  returnKeyType: 'done',
} as const;

/**
 * Puts a label above a text input. `labelId` is taken out first, so only real input props are
 * passed on. It stands at module level because a component defined inside the page would be a new
 * type on each render, and React would remount the input and lose the focus while typing.
 */
function Field({ labelId, ...input }: GlobalTextInputProps & { readonly labelId: TranslationKey }) {
  return (
    <GlobalViewComponent style={styles.field}>
      <GlobalTextComponent fontSize="small" id={labelId} />
      <GlobalTextInputComponent {...input} />
    </GlobalViewComponent>
  );
}

/**
 * `fill` gives the keyboard avoiding view the height left under the navbar. The spacing between
 * fields comes from `gap` on the scroll content, so a field that is left out leaves no hole.
 */
const styles = StyleSheet.create({
  fill: { flex: 1 },
  form: { gap: distances.xl, padding: distances.regular, paddingTop: distances.xl },
  field: { gap: distances.xs },
});

/**
 * Ties the page to the store. The mocks list sample values for each prop, with empty and filled
 * texts so that both the disabled and the enabled button can occur. `Date.UTC` counts months from
 * zero, so the mocked clock stands at Jun 10, 2024, 15:00 UTC, which is 10:00 in Chicago on the
 * same date.
 */
export const DriverHosTransferLogsPageComponent = makeConnectedComponent({
  name: 'DriverHosTransferLogsPage',
  component: withTranslate(DriverHosTransferLogsPage),
  selectors: {
    requestType: selectDriverCurrentHosTransferLogsRequestType,
    timezone: selectDriverHosSettingsTimezone,
    nowMs: selectGlobalNowMsWithHoursPrecision,
    email: selectDriverHosTransferLogsEmailFormText,
    emailSender: selectDriverHosTransferLogsEmailSenderFormText,
    comments: selectDriverHosTransferLogsCommentsFormText,
    isPending: selectDriverHosTransferLogsIsPending,
    isWaitingForChanges: selectDriverHosTransferLogsIsWaitingForChanges,
    logDuration: selectDriverHosTransferLogsDuration,
    hasCanadaEldEnabled: selectDriverHosFeatureCanadaEldEnabled,
  },
  mapDispatchToProps: {
    onGoBack: popNavigationCallback,
    onChangeField: globalChangeField,
    onClearForm: globalClearForm,
    onSubmit: driverHosTransferLogsSubmit,
  },
  // While the page slides away the route is another one already.
  shouldFreezeComponent: (state) => selectDriverCurrentHosTransferLogsRequestType(state) === undefined,
  mocks: {
    requestType: Object.values(DriverTransferLogsRequestType),
    timezone: ['America/Chicago'],
    nowMs: [Date.UTC(2024, 5, 10, 15)],
    email: ['', 'maria@haulier.example'],
    emailSender: ['', 'maria@haulier.example'],
    comments: ['', 'Inspection at the scales'],
    isPending: [false, true],
    isWaitingForChanges: [false, true],
    logDuration: [8, 15],
    hasCanadaEldEnabled: [true, false],
  },
});
