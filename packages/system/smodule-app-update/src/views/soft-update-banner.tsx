import {createMemo, stateProvider} from '@lmco/core-runtime';
import {useSignal} from '@lmco/core-runtime/views';
import {createStyleSheet, useStyles} from '@lmco/core-theme';
import {ButtonDefault, Typography} from '@lmco/dsgn-sstm/views';
import {useEffect} from 'react';
import {type StyleProp, View, type ViewStyle} from 'react-native';
import {instanceModuleId} from '../api';
import {makeSoftBannerUpdateWasShowed, makeUpdateButtonPressed} from '../messages';
import {t} from '../texts';
import {send} from './send';

const isAdvised = createMemo(
  () => stateProvider.getStateForId(instanceModuleId)?.get().isUpdateAdvised ?? false,
);

const update = () => send(makeUpdateButtonPressed({place: 'banner'}));

/** Recommends an update among the other content of a screen. Renders nothing if there is none. */
export const SoftUpdateBanner = ({style}: {readonly style?: StyleProp<ViewStyle>}) => {
  const {styles} = useStyles(stylesheet);
  const {state: isShown} = useSignal(isAdvised);
  useEffect(() => {
    if (isShown) send(makeSoftBannerUpdateWasShowed());
  }, [isShown]);
  if (!isShown) return null;
  return (
    <View style={[styles.card, style]} testID="SoftUpdateBanner">
      <View style={styles.texts}>
        <Typography.BodyMBold>{t('bannerTitle')}</Typography.BodyMBold>
        <Typography.BodyS style={styles.description}>{t('description')}</Typography.BodyS>
      </View>
      <ButtonDefault
        onPress={update}
        prefixTestID="SoftUpdateBanner"
        size="m"
        title={{text: t('button'), style: 'semibold'}}
      />
    </View>
  );
};

const stylesheet = createStyleSheet(({colors, paddings, roundings}) => ({
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: paddings.x6,
    padding: paddings.x8,
    borderRadius: roundings.x10,
    backgroundColor: colors.surface.surfacePrimary,
  },
  texts: {flex: 1},
  description: {marginTop: paddings.x2, color: colors.text.textSecondary},
}));
