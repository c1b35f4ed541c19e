import {buttonTexts} from './button-texts';
import type {B2BCorePublicState} from './state';

export const getProfileHeadeButtonProps = (
  state: Pick<B2BCorePublicState, 'selectedCompany' | 'isUserHasCompanies'> | undefined,
) => {
  const isPersonal = !state?.selectedCompany;
  return {
    isPersonal,
    isCompaniesExist: state?.isUserHasCompanies ?? false,
    accessibilityLabel: buttonTexts(isPersonal ? 'personal' : 'company'),
  };
};
