/*
 * Shows the three extra text fields of a work trip: business partner, company and reason. Their
 * texts are held in the store, not here: a selector supplies each value, and typing dispatches the
 * matching change action, whose result comes back as the new value. The trip details page can
 * therefore place the form without passing it anything.
 */
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import {
  selectDriverTripPurposeBusinessPartnerText,
  selectDriverTripPurposeCompanyText,
  selectDriverTripPurposeReasonText,
} from '#driver/trips/details/trip_details_selectors.ts';
import { TripField } from '#driver/trips/trip_parts.tsx';
import {
  driverTripDetailsChangeBusinessPartner,
  driverTripDetailsChangeCompany,
  driverTripDetailsChangeReason,
} from '#driver/trips/trips_actions.ts';
import type { TranslateProps } from '#localization/localization_context.tsx';
import { withTranslate } from '#localization/with_translate.tsx';

interface Props extends TranslateProps {
  readonly businessPartner: string;
  readonly company: string;
  readonly reason: string;
  readonly onChangeBusinessPartner: (text: string) => void;
  readonly onChangeCompany: (text: string) => void;
  readonly onChangeReason: (text: string) => void;
}

function DriverAdditionalFieldsForWorkTripForm(props: Props) {
  // The constant assertion keeps the names as literal types; as plain strings they could not index
  // the props below.
  const fields = [
    ['businessPartner', props.onChangeBusinessPartner],
    ['company', props.onChangeCompany],
    ['reason', props.onChangeReason],
  ] as const;
  // One name serves as the key, the end of the translation id, the end of the test id and the prop
  // that holds the value. Renaming a prop thus changes its label and test id as well.
  return fields.map(([field, onChange]) => (
    <TripField
      key={field}
      label={`${props.translate(`professionalMileageLogging-${field}`)} *`}
      onChangeText={onChange}
      testID={`driver-trip-details-${field}`}
      value={props[field]}
    />
  ));
}

export const DriverAdditionalFieldsForWorkTripFormComponent = makeConnectedComponent({
  name: 'DriverAdditionalFieldsForWorkTripForm',
  component: withTranslate(DriverAdditionalFieldsForWorkTripForm),
  selectors: {
    businessPartner: selectDriverTripPurposeBusinessPartnerText,
    company: selectDriverTripPurposeCompanyText,
    reason: selectDriverTripPurposeReasonText,
  },
  mapDispatchToProps: {
    onChangeBusinessPartner: driverTripDetailsChangeBusinessPartner,
    onChangeCompany: driverTripDetailsChangeCompany,
    onChangeReason: driverTripDetailsChangeReason,
  },
  mocks: { businessPartner: ['M. Keller', ''], company: ['Keller & Co.'], reason: ['Delivery'] },
});
