/*
 * Puts the option list on a page with a navigation bar and leaves that page once an option is
 * handed over. `onGoBack` pops the navigation for both the bar's left button and a completed
 * choice.
 */
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalNavbarComponent } from '#design_system/navigation_bars/global_navbar_component.tsx';
import { GlobalPageComponent } from '#design_system/pages/global_page_component.tsx';
import {
  GlobalOptionSelectInputComponent,
  globalOptionSelectInputMocks,
} from '#driver/input_pages/global_option_select_input_component.tsx';
import type { GlobalOptionSelectInputPageProps } from '#driver/input_pages/input_pages_types.ts';
import { popNavigationCallback } from '#navigation/navigation_actions.ts';

interface Props extends GlobalOptionSelectInputPageProps {
  readonly onGoBack: () => void;
}

/**
 * `navbarProps` is spread last, so a caller's own `leftButtonOnPress` replaces `onGoBack`. For
 * `inputProps` the order is reversed: the `onComplete` below has to replace the caller's, or the
 * page would stay open.
 */
function GlobalOptionSelectInputPage({ inputProps, navbarProps, pageTestID, onGoBack }: Props) {
  return (
    <GlobalPageComponent testID={pageTestID}>
      <GlobalNavbarComponent leftButtonOnPress={onGoBack} {...navbarProps} />
      <GlobalOptionSelectInputComponent
        {...inputProps}
        onComplete={(option) => {
          // The caller's handler runs before the page goes. With no option marked, the list
          // doesn't call this, and the page stays.
          inputProps.onComplete?.(option);
          onGoBack();
        }}
      />
    </GlobalPageComponent>
  );
}

export const GlobalOptionSelectInputPageComponent = makeConnectedComponent({
  name: 'GlobalOptionSelectInputPage',
  component: GlobalOptionSelectInputPage,
  selectors: {},
  mapDispatchToProps: { onGoBack: popNavigationCallback },
  mocks: {
    inputProps: [{ options: globalOptionSelectInputMocks.options[0] }],
    navbarProps: [{ title: 'Theme', leftButton: '<' }],
    pageTestID: ['option-select-page'],
  },
});
