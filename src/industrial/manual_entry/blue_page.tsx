import type { ReactNode } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { GlobalIconComponent } from '#design_system/icons/global_icon_component.tsx';
import { GlobalPageComponent } from '#design_system/pages/global_page_component.tsx';
import { colors } from '#design_system/themes/colors_constants.ts';
import { distances } from '#design_system/tokens/spacing_constants.ts';
import { GlobalTouchableComponent } from '#design_system/touchable/global_touchable_component.tsx';
import { StatusBar } from '#device/screen/status_bar.tsx';

interface BluePageProps {
  readonly testID: string;
  readonly onPressBack: () => void;
  readonly children: ReactNode;
}

/** The page under a submission that is only to be read. */
export function BluePage({ testID, onPressBack, children }: BluePageProps) {
  return (
    <GlobalPageComponent backgroundColor={colors.meSubmissionBlue} testID={testID}>
      <StatusBar backgroundColor={colors.meSubmissionBlue} barStyle="light-content" />
      <ScrollView contentContainerStyle={styles.content}>
        <GlobalTouchableComponent
          accessibilityLabel="Back"
          onPress={onPressBack}
          style={styles.back}
          testID="manual-entry-back"
        >
          <GlobalIconComponent color={colors.white} name="arrow-back" set="MaterialIcon" size={24} />
        </GlobalTouchableComponent>
        {children}
      </ScrollView>
    </GlobalPageComponent>
  );
}

const styles = StyleSheet.create({
  content: { paddingHorizontal: distances.regular, paddingBottom: distances.xxl },
  back: { alignSelf: 'flex-start', paddingVertical: distances.regular, paddingRight: distances.xxl },
});
