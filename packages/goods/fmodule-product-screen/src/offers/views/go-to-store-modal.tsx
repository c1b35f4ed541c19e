import {useSpawnedModule} from '@lmco/core-runtime/views';
import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {ButtonDefault, ModalContainer, ShopEmblem, Typography} from '@lmco/dsgn-sstm/views';
import type {ScreenParams} from '@lmco/smodule-navigation';
import type {ScreenProps} from '@lmco/smodule-navigation/views';
import {useRef} from 'react';
import {View} from 'react-native';
import type {Msg} from '../../screen/messages';
import {msgs} from '../../screen/messages';
import type {State} from '../../screen/state';
import {t} from '../../texts';
import {GO_TO_STORE_MODAL} from '../ids';

export {t} from '../../texts';

/** Adds the product in another store, and opens that store if the customer wants to. */
export const GoToStoreModal = ({
  route: {params},
  navigation,
}: ScreenProps<ScreenParams<typeof GO_TO_STORE_MODAL>>) => {
  const {styles} = useStyles(stylesheet);
  const {instanceID, productId, logoUri, backgroundColor, retailerName} = params;
  const [, dispatch] = useSpawnedModule<State | undefined, Msg>(instanceID);
  const close = () => navigation.goBack();
  // The bottom sheet stays visible for a moment, and a second press would add another pack.
  const isPressed = useRef(false);
  const add = (needNavigateToStore: boolean) => {
    if (isPressed.current) return;
    isPressed.current = true;
    dispatch(msgs.onGoToStoreButtonPress({productId, needNavigateToStore}));
  };
  return (
    <ModalContainer
      onOverlayPress={close}
      isRoundedTopAndroid
      prefixTestID={GO_TO_STORE_MODAL}
      modalHeader={{
        type: 'BottomSheetHeader',
        title: '',
        hasCloseButton: true,
        onClosePress: close,
        closeButtonAccessibilityLabel: t('accessibility.close'),
      }}
    >
      <View style={styles.body}>
        <ShopEmblem uri={logoUri} color={backgroundColor} size={72} />
        <Typography.H4Bold style={styles.title}>
          {t('offers.goTitle', {shop: retailerName})}
        </Typography.H4Bold>
        <Typography.BodyM style={styles.text}>{t('offers.goText')}</Typography.BodyM>
        <View style={styles.buttons}>
          <ButtonDefault size="xl" title={t('offers.go')} onPress={() => add(true)} />
          <ButtonDefault
            size="xl"
            buttonStyle="secondary"
            title={t('offers.stay')}
            onPress={() => add(false)}
          />
        </View>
      </View>
    </ModalContainer>
  );
};
GoToStoreModal.displayName = 'GoToStoreModal';

const stylesheet = createStyleSheet(({paddings, colors}) => ({
  body: {alignItems: 'center', paddingHorizontal: paddings.x8, paddingBottom: paddings.x8},
  title: {marginTop: paddings.x8, textAlign: 'center'},
  text: {marginTop: paddings.x4, textAlign: 'center', color: colors.text.textSecondary},
  buttons: {alignSelf: 'stretch', gap: paddings.x4, marginTop: paddings.x12},
}));
