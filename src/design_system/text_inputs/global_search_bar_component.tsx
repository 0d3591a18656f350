/*
 * Keeps its own copy of the text, so that a letter appears at once while the caller hears of it
 * when the typing pauses. A keystroke goes to shownText and restarts the timer; the timer hands
 * the text to the caller, whose searchQuery later comes back as a prop. The layout effect then
 * tells an echo of the bar's own text, which it ignores, from a query that the caller set, which
 * replaces the text and drops the waiting search.
 */
import { useCallback, useEffect, useLayoutEffect, useRef, useState } from 'react';
import { StyleSheet } from 'react-native';
import { isTestEnv } from '#core/build/test_env.ts';
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import { ComponentTag } from '#design_system/component_registry.ts';
import { GlobalIconComponent } from '#design_system/icons/global_icon_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { GlobalTextInputComponent } from '#design_system/text_inputs/global_text_input_component.tsx';
import type { GlobalSearchBarProps } from '#design_system/text_inputs/text_inputs_types.ts';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { createThemedObject, themedColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { borderWidths, distances } from '#design_system/tokens/spacing_constants.ts';
import { alertDialogs } from '#device/screen/alert_dialog.ts';
import { deviceClock } from '#device/time/clock.ts';
import type { TranslateProps } from '#localization/with_translate.tsx';
import { withTranslate } from '#localization/with_translate.tsx';

const searchQuietMs = 200;
const backendSearchQuietMs = 1000;
const defaultPlaceholder = { id: 'reusable-verb-search' };

/** Shows each letter at once, and tells the caller when the typing pauses. */
function GlobalSearchBar(props: GlobalSearchBarProps & ThemedProps & TranslateProps) {
  // A missing query counts as an empty one, so a change from undefined to '' doesn't run the
  // layout effect.
  const { searchQuery = '', onChangeSearch, onClearSearch, hasBorders, backgroundColor, theme } = props;
  const [shownText, setShownText] = useState(searchQuery);
  const timer = useRef<number>(undefined);
  // Holds the text last handed to the caller until searchQuery next changes. A ref will do,
  // because nothing drawn depends on it.
  const forwardedText = useRef<string>(undefined);
  // The timer may fire after later renders, so it calls the newest handler through this ref and
  // not the one it was started with.
  const forward = useRef(onChangeSearch);
  useEffect(() => {
    forward.current = onChangeSearch;
  });

  // The empty dependency list keeps this function the same across renders. If it changed, the
  // cleanup below would run on a render and stop a search that is still waiting.
  const cancelSearch = useCallback(() => deviceClock.current.clearTimeout(timer.current), []);
  useEffect(() => cancelSearch, [cancelSearch]);

  // A layout effect runs before the screen is painted, so a query set by the caller replaces the
  // old text without the old text showing for a moment.
  useLayoutEffect(() => {
    const isOwnText = searchQuery === forwardedText.current;
    // Forgotten after one comparison: if "ab" comes back as an echo, and the caller later sets ""
    // and then "ab" again, that second "ab" counts as the caller's own and is shown.
    forwardedText.current = undefined;
    // What comes back from the caller may be older than what has been typed since.
    if (isOwnText) return;
    cancelSearch();
    setShownText(searchQuery);
  }, [searchQuery, cancelSearch]);

  const changeText = (text: string) => {
    // Here shownText stays as it is and forwardedText is not set, so the field changes once the
    // caller passes the new text back as searchQuery.
    if (props.disableDebounce || isTestEnv()) {
      onChangeSearch(text);
      return;
    }
    setShownText(text);
    cancelSearch();
    timer.current = deviceClock.current.setTimeout(
      () => {
        // Must be noted before the call, since the handler may lead to a new searchQuery that the
        // layout effect compares with it.
        forwardedText.current = text;
        forward.current(text);
      },
      props.useBackendSearchDebounceMs ? backendSearchQuietMs : searchQuietMs,
    );
  };

  const iconColor = themedColors[theme].gray800;
  return (
    <GlobalViewComponent style={hasBorders && [styles[theme].frame, backgroundColor && { backgroundColor }]}>
      <GlobalTextInputComponent
        allowFontScaling={false}
        IconLeft={<GlobalIconComponent set="MaterialIcon" name="search" color={iconColor} />}
        IconRight={searchQuery ? <GlobalIconComponent set="MaterialIcon" name="clear" color={iconColor} /> : undefined}
        iconRightOnPress={() => {
          // Without this, letters typed just before the press would still be reported after the
          // clearing. The shown text goes when the caller answers with an empty searchQuery.
          cancelSearch();
          onClearSearch?.();
        }}
        onChangeText={changeText}
        onFocus={props.onFocus}
        placeholder={props.translateProp(props.placeholder || defaultPlaceholder)}
        testID={props.testID}
        textInputRef={props.textInputRef}
        value={shownText}
      />
    </GlobalViewComponent>
  );
}

const styles = createThemedObject((colors) =>
  StyleSheet.create({
    frame: {
      backgroundColor: colors.white,
      borderBottomWidth: borderWidths.small,
      borderColor: colors.lightGrayBorder,
      borderTopWidth: borderWidths.small,
      padding: distances.small,
    },
  }),
);

const noop = () => {};
const tell = (message: string) => () => alertDialogs.current.show({ message });

export const GlobalSearchBarComponent = makeDumbComponent<GlobalSearchBarProps>({
  name: 'GlobalSearchBar',
  figmaId: 'Search Bar',
  tags: new Set([ComponentTag.coreDesignSystem]),
  component: withTranslate(withTheme(GlobalSearchBar)),
  mocks: {
    searchQuery: ['', 'truck 12'],
    onChangeSearch: [noop],
    onClearSearch: [noop],
    placeholder: [undefined, 'Search trailers'],
    hasBorders: [false, true],
    backgroundColor: [undefined, 'lightblue'],
    disableDebounce: [false, true],
    useBackendSearchDebounceMs: [false, true],
    testID: ['global-search-bar'],
  },
  storybookMocks: {
    searchQuery: ['truck 12', '', 'A query that is so long that the field shows only a part of it'],
    onFocus: [tell('focused'), undefined],
    onClearSearch: [tell('clicked clear')],
    hasBorders: [true, false],
  },
});
