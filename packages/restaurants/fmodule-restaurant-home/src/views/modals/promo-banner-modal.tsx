import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {ButtonDefault, Typography} from '@lmco/dsgn-sstm/views';
import type {ScreenParams} from '@lmco/smodule-navigation';
import type {ScreenProps} from '@lmco/smodule-navigation/views';
import {View} from 'react-native';
import type {RESTAURANT_PROMO_BANNER_INFO_MODAL} from '../../ids';
import {t} from '../texts';
import {RestaurantModal} from './restaurant-modal';

type Props = ScreenProps<ScreenParams<typeof RESTAURANT_PROMO_BANNER_INFO_MODAL>>;

/** Details of a promotion. */
export const RestaurantPromoBannerInfoModal = ({route: {params}, navigation}: Props) => {
  const {styles} = useStyles(stylesheet);
  const close = () => navigation.goBack();
  return (
    <RestaurantModal title={params.title} onClose={close} testID="RestaurantPromoBannerInfoModal">
      <View style={styles.content}>
        {params.text ? <Typography.BodyM>{params.text}</Typography.BodyM> : null}
        <ButtonDefault
          title={{text: t('promoBadgeModal.exitButton'), style: 'semibold'}}
          onPress={close}
          prefixTestID="PromoBannerExit"
        />
      </View>
    </RestaurantModal>
  );
};

const stylesheet = createStyleSheet(({paddings}) => ({
  content: {gap: paddings.x12, paddingHorizontal: paddings.x8, paddingBottom: paddings.x8},
}));
