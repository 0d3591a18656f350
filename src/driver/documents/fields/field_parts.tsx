/** What the editors of a document's fields are made of. */

import type { ReactNode } from 'react';
import { useEffect, useEffectEvent } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { GlobalIconComponent } from '#design_system/icons/global_icon_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { GlobalTextInputComponent } from '#design_system/text_inputs/global_text_input_component.tsx';
import type { GlobalTextInputProps } from '#design_system/text_inputs/text_inputs_types.ts';
import { distances } from '#design_system/tokens/spacing_constants.ts';
import { flexOne } from '#design_system/tokens/style_fragments_constants.ts';
import { backButton } from '#device/input/back_button.ts';
import { FieldLabelContext, useFieldLabel } from '#device/input/field_label.ts';
import { DriverDocumentInputFieldHeaderComponent } from '#driver/documents/fields/driver_document_input_field_header_component.tsx';
import type { FieldDetails } from '#driver/documents/model/document_types.ts';

/** Fills the room between the page's bars. Children lie inside the page's margins unless they bring their own. */
export function FieldFrame(props: {
  readonly details: FieldDetails;
  /**
   * Counts as true when left out. The option list passes false, so its rows are not indented a
   * second time.
   */
  readonly hasMargins?: boolean;
  readonly children?: ReactNode;
}) {
  const { details, hasMargins = true, children } = props;
  // Ties heading and input together: the id goes on the heading's view, and the same object is
  // handed down by context, so children can reach the label without a prop for it.
  const fieldLabel = useFieldLabel({ isRequired: details.isARequiredField });
  // With "handled", a tap on a row or on the clear icon works while the keyboard is open; by
  // default the first tap would only close the keyboard.
  return (
    <ScrollView keyboardShouldPersistTaps="handled" style={flexOne}>
      <GlobalViewComponent nativeID={fieldLabel.id}>
        <DriverDocumentInputFieldHeaderComponent {...details} />
      </GlobalViewComponent>
      <FieldLabelContext value={fieldLabel}>
        <GlobalViewComponent style={hasMargins && styles.content}>{children}</GlobalViewComponent>
      </FieldLabelContext>
    </ScrollView>
  );
}

/**
 * The icon is there only while there is text, and pressing it takes the same path as typing, so
 * the owner of the value needs no second handler. The caller's props are spread last and win over
 * the defaults, the test id included.
 */
export function ClearableInput(props: GlobalTextInputProps & { readonly onChangeText: (text: string) => void }) {
  return (
    <GlobalTextInputComponent
      IconRight={props.value ? <GlobalIconComponent set="MaterialIcon" name="cancel" /> : null}
      iconRightOnPress={() => props.onChangeText('')}
      testID="driver-document-input"
      {...props}
    />
  );
}

/** A camera over the whole page, bars included. The back button closes it and goes no further. */
export function CameraLayer({
  onDismiss,
  children,
}: {
  readonly onDismiss: () => void;
  readonly children?: ReactNode;
}) {
  // Calls the `onDismiss` of the latest render, which lets the effect below register once without
  // holding on to an outdated callback.
  const dismiss = useEffectEvent(onDismiss);
  // What `onPress` returns is passed to React as the effect's cleanup, so the arrow has to go on
  // returning it.
  useEffect(
    () =>
      backButton.current.onPress(() => {
        dismiss();
        return true;
      }),
    [],
  );
  return <GlobalViewComponent style={styles.camera}>{children}</GlobalViewComponent>;
}

/**
 * `camera` is placed against its parent, so the layer covers no more than the view it is mounted
 * in.
 */
const styles = StyleSheet.create({
  content: { gap: distances.regular, paddingHorizontal: distances.xl, paddingBottom: distances.xl },
  camera: { position: 'absolute', top: 0, right: 0, bottom: 0, left: 0, zIndex: 10 },
});
