import type {Effects, Update} from '@lmco/core-runtime';
import {none, pair} from '@lmco/core-runtime';
import {publicCompanyRequisitesApi} from '@lmco/smodule-company-requisites';
import type {CurrentOrder} from '@lmco/smodule-current-order';
import type {FormErrors} from '@lmco/smodule-form';
import {makeGlobalLoaderHideEffect} from '@lmco/smodule-global-loader';
import {makeSnackbarShowEffect} from '@lmco/smodule-snackbar';
import {analyticsEffects} from '../analytics/effects';
import type {CheckoutEnv} from './env';
import type {CheckoutField} from './form';
import type {CheckoutState} from './state';
import {t} from './texts';

export const getMessage = (labels: readonly string[]): string => {
  const [label] = labels;
  return labels.length === 1 && label
    ? t('validations.oneFieldInvalid', {fieldName: label.toLowerCase()})
    : t('validations.manyFieldsInvalid');
};

const CONTACTS: readonly string[] = ['phone', 'email'] satisfies CheckoutField[];

/** Shows which fields are invalid and lets the customer correct them. */
export const invalidFormHandler = (
  state: CheckoutState,
  env: CheckoutEnv,
  order: CurrentOrder | undefined,
  errors: FormErrors | undefined,
): Update<CheckoutState> => {
  const invalidFields = Object.keys(errors ?? {});
  const labels = invalidFields.map(name => t(`fields.${name as CheckoutField}.label`));
  const effects: readonly Effects[] = [
    analyticsEffects.checkoutFailed({order, error: {errors}, isClientError: true}),
    makeGlobalLoaderHideEffect(env.id),
    errors?.requisites === undefined ? none() : publicCompanyRequisitesApi.highlightError(),
    makeSnackbarShowEffect({text: getMessage(labels)}),
  ];
  return pair(
    {
      ...state,
      invalidFields,
      // Expand the contacts if one of their fields is invalid.
      isContactsCollapsed: state.isContactsCollapsed && !invalidFields.some(name => CONTACTS.includes(name)),
    },
    effects,
  );
};
