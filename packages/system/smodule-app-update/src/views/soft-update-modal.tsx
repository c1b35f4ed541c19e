import {createStyleSheet, useStyles} from '@lmco/core-theme';
import {ButtonRound} from '@lmco/dsgn-sstm/views';
import type {ScreenProps} from '@lmco/smodule-navigation/views';
import {useEffect, useRef} from 'react';
import {View} from 'react-native';
import {makeCloseSoftUpdateModal, makeSoftModalUpdateWasShowed, makeUpdateButtonPressed} from '../messages';
import {t} from '../texts';
import {send} from './send';
import {UpdateAdvice} from './update-advice';

export {t} from '../texts';

const update = () => send(makeUpdateButtonPressed({place: 'modal'}));

export const SoftUpdateModal = ({navigation}: ScreenProps<unknown>) => {
  const {styles} = useStyles(stylesheet);
  const wasPressed = useRef(false);

  useEffect(() => send(makeSoftModalUpdateWasShowed()), []);
  useEffect(
    () =>
      navigation.addListener('beforeRemove', () => {
        send(makeCloseSoftUpdateModal({closeType: wasPressed.current ? 'button' : 'gesture'}));
      }),
    [navigation],
  );

  const close = () => {
    wasPressed.current = true;
    navigation.goBack();
  };

  return (
    <View style={styles.page}>
      <UpdateAdvice onUpdate={update} prefixTestID="SOFT_UPDATE_APP_MODAL" />
      <View style={styles.close}>
        <ButtonRound
          accessibilityLabel={t('close')}
          icon="lineCross24"
          onPress={close}
          prefixTestID="SOFT_UPDATE_APP_MODAL"
          size="m"
          style="secondary"
        />
      </View>
    </View>
  );
};

const stylesheet = createStyleSheet(({paddings}, {insets}) => ({
  page: {flex: 1},
  close: {position: 'absolute', top: insets.top + paddings.x6, right: paddings.x8},
}));
