import {IconNames, useStyles} from '@lmco/dsgn-sstm';
import {LineControlButtonIcon, Rectangle, Skeleton} from '@lmco/dsgn-sstm/views';
import {memo} from 'react';
import type {StyleProp, ViewStyle} from 'react-native';
import {View} from 'react-native';
import {b2bCore, SelectScenarioSource} from '../ids';
import {msgs} from '../messages';
import {getSwitchScenarioWidgetProps} from '../selectors';
import {t} from '../texts';
import {useB2BCore} from './use-b2b-core';

const HEIGHT = 56;

type Props = {readonly isLoading?: boolean; readonly styles?: StyleProp<ViewStyle>};

const openPayerChoice = () =>
  b2bCore.dispatch(
    msgs.openSelectScenarioModal({source: SelectScenarioSource.CHECKOUT, isNeedVibrate: false}),
  );

/** Shows who the order is for, with a button to change it. */
export const SwitchScenarioWidget = memo(({isLoading = false, styles}: Props) => {
  const {colors} = useStyles().theme;
  const core = useB2BCore();
  if (!core) return null;
  const {name, isPersonal, isVisible} = getSwitchScenarioWidgetProps(core);
  if (!isVisible) return null;
  return (
    <View style={styles}>
      {isLoading || core.choiceRestoration === 'coming' ? (
        <Skeleton padding={0}>
          <Rectangle width="100%" height={HEIGHT} borderRadius={12} />
        </Skeleton>
      ) : (
        <LineControlButtonIcon
          size="l"
          componentStyle="banner"
          icon={isPersonal ? IconNames.profilePerson24 : IconNames.paymentBusiness24}
          description={{text: name, color: colors.text.textPrimary}}
          actionIcon={IconNames.chevronsChevronDown16}
          actionSize="m"
          actionStyle="primary"
          accessibilityLabel={t('accessibility.switch', {name})}
          onPress={openPayerChoice}
          prefixTestID="B2BSwitchScenario"
        />
      )}
    </View>
  );
});
