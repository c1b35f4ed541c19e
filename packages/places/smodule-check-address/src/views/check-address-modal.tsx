import type {BoundProps} from '@lmco/core-runtime/views';
import {connect} from '@lmco/core-runtime/views';
import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {ButtonDefault, ModalContainer, Typography} from '@lmco/dsgn-sstm/views';
import {useScreenNameAnnounce} from '@lmco/fmodule-accessibility-utils/views';
import type {ScreenParams} from '@lmco/smodule-navigation';
import type {ScreenProps} from '@lmco/smodule-navigation/views';
import {useEffect, useRef} from 'react';
import {View} from 'react-native';
import type {CHECK_ADDRESS_MODAL} from '../ids';
import type {Msg} from '../messages';
import {
  makeNavigateBack,
  makeNavigateToChangeAddress,
  makeSendAddressConfirmationModalCanceled,
  makeSendAddressConfirmationModalClosed,
  makeSendAddressConfirmationModalConfirmed,
} from '../messages';
import {moduleDefinition} from '../module';
import type {State} from '../state';
import {t} from '../texts';

export {t} from '../texts';

type Props = BoundProps<State, Msg> & Pick<ScreenProps, 'navigation'>;

const AddressQuestion = ({state, dispatch, navigation}: Props) => {
  const {styles} = useStyles(stylesheet);
  const {street, building, city} = state.address;
  const place = [street, building].filter(Boolean).join(', ') || city;
  const isAnswered = useRef(false);
  useScreenNameAnnounce(t('accessibility.screenName'));
  useEffect(
    () =>
      navigation.addListener('beforeRemove', () => {
        if (!isAnswered.current) dispatch(makeSendAddressConfirmationModalClosed());
      }),
    [navigation, dispatch],
  );
  const answer = (...messages: readonly Msg[]) => {
    if (isAnswered.current) return;
    isAnswered.current = true;
    for (const message of messages) dispatch(message);
  };
  return (
    <ModalContainer
      prefixTestID="CheckAddressModal"
      onOverlayPress={() => navigation.goBack()}
      modalHeader={{type: 'BottomSheetHeader', swipeHandle: true}}
    >
      <View style={styles.content}>
        <Typography.H3Bold
          accessibilityRole="header"
          aria-label={t('accessibility.title', {address: place})}
          style={styles.text}
        >
          {t('title')}
        </Typography.H3Bold>
        <Typography.BodyL style={[styles.text, styles.address]}>{place}</Typography.BodyL>
        <View style={styles.buttons}>
          <View style={styles.button}>
            <ButtonDefault
              size="xl"
              buttonStyle="secondary"
              title={t('no')}
              prefixTestID="CheckAddressNo"
              onPress={() =>
                answer(makeSendAddressConfirmationModalCanceled(), makeNavigateToChangeAddress())
              }
            />
          </View>
          <View style={styles.button}>
            <ButtonDefault
              size="xl"
              title={t('yes')}
              prefixTestID="CheckAddressYes"
              onPress={() => answer(makeSendAddressConfirmationModalConfirmed(), makeNavigateBack())}
            />
          </View>
        </View>
      </View>
    </ModalContainer>
  );
};

const Connected = connect(moduleDefinition, AddressQuestion);

type ScreenOfModal = ScreenProps<ScreenParams<typeof CHECK_ADDRESS_MODAL>>;

export const CheckAddressModal = ({navigation}: ScreenOfModal) => <Connected navigation={navigation} />;

const stylesheet = createStyleSheet(({paddings, colors}) => ({
  content: {padding: paddings.x8},
  text: {textAlign: 'center'},
  address: {marginTop: paddings.x4, color: colors.text.textSecondary},
  buttons: {flexDirection: 'row', gap: paddings.x4, marginTop: paddings.x12},
  button: {flex: 1},
}));
