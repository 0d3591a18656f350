import type { RatingAlertContent } from '#alerts/blocking_alerts/blocking_alert_types.ts';
import { deviceIdentity } from '#device/system/identity.ts';

/** The texts with which the fleet app asks for a rating; they are not translated. */
export const fleetRatingContent: RatingAlertContent = {
  ratingTitle: 'How would you rate Korvane Fleet?',
  ratingSubtitle: 'Tap the number of stars you would give us on a scale from 1-5.',
  feedbackTitleForStarValue: (stars) => (stars < 4 ? 'Sorry to hear that.' : 'Thanks for your feedback!'),
  feedbackSubtitleForStarValue: (stars) => {
    if (stars < 5) return 'Mind telling us what we could improve? Our team reads every comment.';
    const store = deviceIdentity.current.operatingSystem === 'android' ? 'Play' : 'App';
    return `Tell us what you love about Korvane on the ${store} Store.`;
  },
  feedbackPrimaryButtonTitleForStarValue: (stars) => (stars < 5 ? 'Leave Feedback' : 'Submit a Review'),
  feedbackDismissButtonTitle: 'Not Now',
};
