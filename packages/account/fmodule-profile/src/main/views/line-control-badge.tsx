import {useStyles} from '@lmco/dsgn-sstm';
import {Badge, OnboardingContent} from '@lmco/dsgn-sstm/views';
import {PromoCodesCountBadge} from '@lmco/fmodule-promocodes/views';
import {EFeatureOnboarding} from '@lmco/smodule-feature-onboarding';
import {Onboarding} from '@lmco/smodule-feature-onboarding/views';
import {type Ref, useCallback} from 'react';
import {View} from 'react-native';
import {t} from '../texts';

type Props = {
  readonly type?: 'new' | 'promoCodesCount';
  readonly promoCodesBadgeInstanceId?: string;
};

/** The number of promo codes. When a customer has some for the first time, a tooltip explains them. */
const PromoCodesBadge = ({instanceID}: {readonly instanceID: string}) => {
  const renderCount = useCallback(
    ({ref}: {readonly ref: Ref<View>}) => (
      <View ref={ref} collapsable={false}>
        <PromoCodesCountBadge instanceID={instanceID} />
      </View>
    ),
    [instanceID],
  );
  return (
    <Onboarding
      feature={EFeatureOnboarding.PROMO_ENTRY_POINT}
      priority={1}
      positionPopup="bottom"
      popup={
        <OnboardingContent
          title={t('yourPromocodes.hint.title')}
          description={t('yourPromocodes.hint.description')}
        />
      }
    >
      {renderCount}
    </Onboarding>
  );
};

/** The `View` around the badge centres it in its row. Without it, the badge would be at the top. */
export const LineControlBadge = ({type, promoCodesBadgeInstanceId}: Props) => {
  const {colors} = useStyles().theme;
  if (type === 'new') {
    return (
      <View>
        <Badge
          content={t('newBadge')}
          borderType="square"
          size="s"
          backgroundColor={colors.surface.surfaceAccentBlue}
          textColor={colors.text.onDarkTextPrimary}
        />
      </View>
    );
  }
  return type === 'promoCodesCount' && promoCodesBadgeInstanceId !== undefined ? (
    <PromoCodesBadge instanceID={promoCodesBadgeInstanceId} />
  ) : null;
};
