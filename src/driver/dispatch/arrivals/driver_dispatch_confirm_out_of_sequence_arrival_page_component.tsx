import { useState } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { GlobalButtonDrawerComponent } from '#design_system/buttons/global_button_drawer_component.tsx';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalNavbarComponent } from '#design_system/navigation_bars/global_navbar_component.tsx';
import { GlobalKeyboardAvoidingViewComponent } from '#design_system/pages/global_keyboard_avoiding_view_component.tsx';
import { GlobalPageComponent } from '#design_system/pages/global_page_component.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { GlobalTextInputComponent } from '#design_system/text_inputs/global_text_input_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { themedColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { distances } from '#design_system/tokens/spacing_constants.ts';
import { DriverDispatchConfirmArrivalCommentComponent } from '#driver/dispatch/arrivals/driver_dispatch_confirm_arrival_comment_component.tsx';
import type { ManualEventRequest } from '#driver/dispatch/driver_dispatch_routes_actions.ts';
import { driverDispatchRouteManualEventSubmitted } from '#driver/dispatch/driver_dispatch_routes_actions.ts';
import { selectDriverCurrentOutOfSequenceJob } from '#driver/routes/driver_route_params_selectors.ts';
import type { TranslateProps } from '#localization/localization_context.tsx';
import { withTranslate } from '#localization/with_translate.tsx';
import { popNavigationCallback } from '#navigation/navigation_actions.ts';

interface Props extends ThemedProps, TranslateProps {
  readonly askedJobId: number;
  readonly onSubmitEvent: (request: ManualEventRequest) => void;
  readonly onGoBack: () => void;
}

const reasons = [
  'confirmArrival-option-moreEfficient',
  'confirmArrival-option-issueWithPrevious',
  'confirmArrival-option-hadToReroute',
];

/**
 * The driver has confirmed the arrival by coming to this page: each of its three buttons sends the confirmation. The
 * backend has no place for the reason.
 */
function DriverDispatchConfirmOutOfSequenceArrivalPage({
  askedJobId,
  onSubmitEvent,
  onGoBack,
  theme,
  translate,
}: Props) {
  const [reason, setReason] = useState<string>();
  const [comment, setComment] = useState('');
  const confirm = () => {
    onSubmitEvent({ eventType: 'driverConfirmPendingEvent', askedJobId });
    onGoBack();
  };
  const commentOptions = reasons.map((label) => ({
    label,
    selected: label === reason,
    onPress: () => setReason(label === reason ? undefined : label),
  }));

  return (
    <GlobalPageComponent testID="DriverDispatchConfirmOutOfSequenceArrivalPage">
      <GlobalNavbarComponent
        rightButton={translate('reusable-verb-skip')}
        rightButtonOnPress={confirm}
        title={translate('reusable-noun-comment')}
      />
      <GlobalKeyboardAvoidingViewComponent>
        <ScrollView contentContainerStyle={styles.content} keyboardShouldPersistTaps="handled">
          <GlobalTextComponent fontSize="large" fontWeight="medium" id="confirmArrival-option-title" />
          <DriverDispatchConfirmArrivalCommentComponent commentOptions={commentOptions} />
          <GlobalViewComponent style={styles.comment}>
            <GlobalTextComponent fontSize="regular" fontWeight="medium" id="confirmArrival-comment-label" />
            <GlobalTextInputComponent
              onChangeText={setComment}
              spokenName={translate('confirmArrival-comment-label')}
              testID="driver-confirmArrival-comment"
              value={comment}
            />
            <GlobalTextComponent
              fontColor={themedColors[theme].gray800}
              fontSize="small"
              id="confirmArrival-comment-description"
            />
          </GlobalViewComponent>
        </ScrollView>
        <GlobalButtonDrawerComponent
          primary={{
            label: 'Submit',
            isDisabled: !reason && comment === '',
            onPress: confirm,
            testID: 'driver-confirmArrival-submit',
          }}
          secondary={{ label: 'Close', onPress: confirm, testID: 'driver-confirmArrival-close' }}
        />
      </GlobalKeyboardAvoidingViewComponent>
    </GlobalPageComponent>
  );
}

export const DriverDispatchConfirmOutOfSequenceArrivalPageComponent = makeConnectedComponent({
  name: 'DriverDispatchConfirmOutOfSequenceArrivalPage',
  component: withTranslate(withTheme(DriverDispatchConfirmOutOfSequenceArrivalPage)),
  selectors: { askedJobId: selectDriverCurrentOutOfSequenceJob },
  mapDispatchToProps: { onSubmitEvent: driverDispatchRouteManualEventSubmitted, onGoBack: popNavigationCallback },
  mocks: { askedJobId: [103] },
});

const styles = StyleSheet.create({
  content: { gap: distances.xl, padding: distances.xl },
  comment: { gap: distances.xs },
});
