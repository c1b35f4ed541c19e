import {IconNames, useStyles} from '@lmco/dsgn-sstm';
import {Icon, OnboardingContent} from '@lmco/dsgn-sstm/views';
import {EFeatureOnboarding} from '@lmco/smodule-feature-onboarding';
import {Onboarding} from '@lmco/smodule-feature-onboarding/views';
import type {ReactNode} from 'react';
import {View} from 'react-native';
import {t} from '../texts';

const Content = ({onButtonPress}: {readonly onButtonPress: () => void}) => {
  const {theme} = useStyles();
  return (
    <OnboardingContent
      headerContent={
        <Icon name={IconNames.paymentVekto24} size={76} color={theme.colors.text.textAccentVekto} />
      }
      title={t('loyaltyAccruals.title')}
      description={t('loyaltyAccruals.description')}
      buttonProps={{type: 'text', size: 'm', title: t('loyaltyAccruals.buttonTitle'), onPress: onButtonPress}}
    />
  );
};

type Props = {
  /** Renders the order that the hint points to. A press on the order closes the hint too. */
  readonly renderCard: (requestClose: () => void) => ReactNode;
};

/** Explains once that the list shows how many bonuses each order has earned and used. */
export const LoyaltyAccrualsOnboarding = ({renderCard}: Props) => {
  let close = () => {};
  return (
    <Onboarding
      feature={EFeatureOnboarding.LOYALTY_ACCRUALS_AT_ORDER_HISTORY}
      priority={Number.POSITIVE_INFINITY}
      positionPopup="bottom"
      shouldShowCloseBtn
      popup={<Content onButtonPress={() => close()} />}
    >
      {({ref}, {requestClose}) => {
        close = requestClose;
        return <View ref={ref}>{renderCard(requestClose)}</View>;
      }}
    </Onboarding>
  );
};
