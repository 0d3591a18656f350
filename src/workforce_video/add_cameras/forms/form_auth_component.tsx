/*
 * Asks for the one username and password to be tried on the selected cameras that still need a
 * login. What is typed lives in local state and joins the form when it is submitted. The result of
 * the login comes back through a selector and drives the rest: while it loads the fields are
 * locked and the footer is busy, and on an error both fields are marked and the message appears
 * under them. Going back changes the step alone.
 */
import { useRef, useState } from 'react';
import type { TextInput } from 'react-native';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { GlobalTextInputComponent } from '#design_system/text_inputs/global_text_input_component.tsx';
import { GlobalTouchableComponent } from '#design_system/touchable/global_touchable_component.tsx';
import { screenKeyboard } from '#device/input/keyboard.ts';
import { mockWorkforceVideoCamerasByAuthStatus } from '#mocks/sites/camera_scan_samples_constants.ts';
import {
  workforceVideoCamerasAddRequestAuth,
  workforceVideoCamerasAddSetForm,
} from '#workforce_video/add_cameras/add_cameras_actions.ts';
import {
  selectWorkforceVideoCamerasAddAuthResult,
  selectWorkforceVideoCamerasAddCamerasForAuth,
} from '#workforce_video/add_cameras/add_cameras_selectors.ts';
import { mockWorkforceVideoCamerasAddState } from '#workforce_video/add_cameras/add_cameras_state.ts';
import type { AuthResult, UnauthedCameraDevice } from '#workforce_video/add_cameras/add_cameras_types.ts';
import {
  workforceVideoAddCamerasStyles,
  workforceVideoAddCamerasTexts,
} from '#workforce_video/add_cameras/forms/add_cameras_styles_constants.ts';
import type { AddCamerasFormHandler, AddCamerasFormProps } from '#workforce_video/add_cameras/forms/form_parts.tsx';
import {
  AddCamerasDivider,
  AddCamerasFooter,
  AddCamerasHeader,
} from '#workforce_video/add_cameras/forms/form_parts.tsx';

const styles = workforceVideoAddCamerasStyles;

interface Props extends AddCamerasFormProps {
  readonly cameras: readonly UnauthedCameraDevice[];
  /**
   * Undefined while there is no result to show; the fields are then editable and unmarked.
   */
  readonly authResult: AuthResult | undefined;
  readonly onSubmit: AddCamerasFormHandler;
  readonly setForm: AddCamerasFormHandler;
}

/**
 * Reads `screenKeyboard.current` at the time of the press, not when the module loads.
 */
const dismissKeyboard = () => screenKeyboard.current.dismiss();

function FormAuth({ form, cameras, authResult, onSubmit, setForm }: Props) {
  // The form gives the initial values and nothing more: a later change of `form` doesn't overwrite
  // what is being typed. After a mount with stored credentials the fields start out filled.
  const [username, setUsername] = useState(form.username ?? '');
  const [password, setPassword] = useState(form.password ?? '');
  // Lets the username's return key move the focus on to the password.
  const passwordField = useRef<TextInput>(null);
  const isBusy = authResult?.state === 'loading';
  // Both the footer's button and the password's return key end up here. The footer disables its
  // button while busy, but the return key doesn't go through it, so the check here is what stops a
  // second request.
  const submit = () => {
    // The rest of the form goes along unchanged, since the handler takes a whole form and not just
    // the credentials.
    if (!isBusy) onSubmit({ ...form, username, password });
  };
  // Spread first into both inputs, so that a prop written on one of them wins. Capitals and
  // corrections are off because they would alter credentials as they are typed.
  const field = {
    autoCapitalize: 'none',
    autoCorrect: false,
    containerStyle: styles.field,
    editable: !isBusy,
    isRefused: authResult?.state === 'error',
  } as const;
  // A single camera is named by its address in the subtitle; otherwise the count stands there,
  // such as "3 cameras".
  const onlyCamera = cameras.length === 1 ? cameras[0] : undefined;
  // The header and the empty space below the fields are both pressable, so that a tap outside the
  // inputs puts the keyboard away. `blurOnSubmit={false}` keeps the username from losing focus by
  // itself, so the keyboard needn't close and open again on the way to the password. Back passes
  // on `form` as it was, so text not yet submitted isn't stored.
  return (
    <>
      <GlobalTouchableComponent onPress={dismissKeyboard} role="none" withoutFeedback>
        <AddCamerasHeader subtitle={onlyCamera?.ipAddress ?? `${cameras.length} cameras`} title="Authenticate" />
      </GlobalTouchableComponent>
      <GlobalViewComponent style={styles.content}>
        <GlobalViewComponent style={styles.list}>
          <AddCamerasDivider />
          <GlobalTextInputComponent
            {...field}
            autoFocus
            blurOnSubmit={false}
            onChangeText={setUsername}
            onSubmitEditing={() => passwordField.current?.focus()}
            placeholder="Username"
            returnKeyType="next"
            testID="TextInput-username"
            value={username}
          />
          <AddCamerasDivider />
          <GlobalTextInputComponent
            {...field}
            onChangeText={setPassword}
            onSubmitEditing={submit}
            placeholder="Password"
            secureTextEntry
            testID="TextInput-password"
            textInputRef={passwordField}
            value={password}
          />
          <AddCamerasDivider />
          {authResult?.state === 'error' && (
            <GlobalTextComponent {...workforceVideoAddCamerasTexts.error}>{authResult.message}</GlobalTextComponent>
          )}
        </GlobalViewComponent>
        <GlobalTouchableComponent onPress={dismissKeyboard} style={styles.rowContent} withoutFeedback />
      </GlobalViewComponent>
      <AddCamerasFooter
        forwardLabel="Submit"
        forwardTestID="Button-submit"
        isBusy={isBusy}
        onBack={() => setForm({ ...form, step: 'cameras' })}
        onForward={submit}
      />
    </>
  );
}

/**
 * `form` is neither selected nor dispatched here, so whoever renders the component has to pass it.
 */
export const WorkforceVideoFormAuthComponent = makeConnectedComponent({
  name: 'WorkforceVideoFormAuth',
  component: FormAuth,
  selectors: {
    cameras: selectWorkforceVideoCamerasAddCamerasForAuth,
    authResult: selectWorkforceVideoCamerasAddAuthResult,
  },
  mapDispatchToProps: { onSubmit: workforceVideoCamerasAddRequestAuth, setForm: workforceVideoCamerasAddSetForm },
  mocks: {
    form: [mockWorkforceVideoCamerasAddState.form],
    cameras: [mockWorkforceVideoCamerasByAuthStatus.unauthedCameraDevices],
    authResult: [undefined, { state: 'loading' }, { state: 'error', message: 'Sorry, something went wrong.' }],
  },
});
