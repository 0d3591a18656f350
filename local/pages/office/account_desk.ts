/*
 * Shows the switches of one driver's account and issues tokens for signing in as support. Opening
 * draws the fixed parts, and the returned function reads the driver anew and redraws the switches
 * when he has changed. Presses go through `act`, which refreshes the desk afterwards.
 */
import type { Desk } from './desk.ts';
import { drawOnChange, element, pullLever } from './desk.ts';

/**
 * The keys serve twice: as fields of the driver that is read, and as arguments of the lever that
 * changes him.
 */
const switches = {
  isDeactivated: 'Deactivated: no sign-in any more',
  isEligibleForRatingPrompt: 'Asked for a rating at the next sign-out',
} as const;

export const accountDesk: Desk = {
  name: 'account',
  title: 'Account',
  open(place, { driver: { id: driverId }, act }) {
    const account = element('article', {});
    const token = element('output', {});
    // The token stands outside `account`, so redrawing the switches does not wipe it.
    const issueToken = async () => {
      token.textContent = await pullLever('issueImpersonationToken', { driverId });
    };
    place.append(
      account,
      element(
        'article',
        {},
        element('h2', {}, 'Sign in as support'),
        element(
          'p',
          {},
          'Tap the sign-in page’s logo seven times, and type the token in place of the password. It counts once.',
        ),
        element('button', { onclick: () => act(issueToken()) }, 'Issue a token'),
        token,
      ),
    );

    function drawSwitch(name: keyof typeof switches, checked: boolean): HTMLElement {
      // `checked` is the state last drawn, so a press asks for its opposite.
      const onchange = () => act(pullLever('changeDriverAccount', { driverId, [name]: !checked }));
      return element('label', {}, element('input', { type: 'checkbox', checked, onchange }), switches[name]);
    }

    return async () => {
      const driver = (await pullLever('listOfficeDrivers', {})).find(({ id }) => id === driverId);
      drawOnChange(account, driver, () => [
        element('h2', {}, driver?.name ?? ''),
        drawSwitch('isDeactivated', Boolean(driver?.isDeactivated)),
        drawSwitch('isEligibleForRatingPrompt', Boolean(driver?.isEligibleForRatingPrompt)),
      ]);
    };
  },
};
