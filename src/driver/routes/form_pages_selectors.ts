import { createSelector } from '#core/store/selectors.ts';
import { selectDriverCurrentPath } from '#driver/routes/driver_route_selectors.ts';
import { isFormPage } from '#navigation/form_pages_constants.ts';

export const selectDriverIsFillingInForm = createSelector(
  'selectDriverIsFillingInForm',
  selectDriverCurrentPath,
  isFormPage,
);
