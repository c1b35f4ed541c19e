/*
 * Draws what a filtered store list shows when it has no results: an illustration, a centred title
 * and subtitle, and one button. It keeps no state, and a press goes straight to the caller's
 * `onButtonPress`.
 */
import {createStyleSheet, EIllustrations, useStyles} from '@lmco/dsgn-sstm';
import {ButtonText, Illustration, Typography} from '@lmco/dsgn-sstm/views';
import {memo} from 'react';
import {View} from 'react-native';
import {t} from '../texts';

/**
 * `testID` marks the outer box and also prefixes the button's own test id, so two of these on one
 * page need different values.
 */
type Props = {readonly onButtonPress: () => void; readonly testID?: string};

/** The chosen filters leave no store. */
export const NothingFoundComponent = memo(({onButtonPress, testID = 'NothingFound'}: Props) => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.box} testID={testID}>
      <Illustration
        source={EIllustrations.IllustrationRedesignZeroScreenNotFound}
        width={120}
        height={120}
        preserveAspectRatio
      />
      <View style={styles.texts}>
        <Typography.H3Bold style={styles.text}>{t('nothingFound.title')}</Typography.H3Bold>
        <Typography.BodyMBold style={styles.text}>{t('nothingFound.subTitle')}</Typography.BodyMBold>
      </View>
      <ButtonText
        title={t('nothingFound.button')}
        size="m"
        underline={false}
        disableAlignSelf
        onPress={onButtonPress}
        prefixTestID={testID}
      />
    </View>
  );
});

/**
 * It may stand below the component because it is read only on render, when the whole module has
 * already run.
 */
const stylesheet = createStyleSheet(({paddings}) => ({
  box: {
    alignItems: 'center',
    gap: paddings.x8,
    marginTop: paddings.x16,
    paddingHorizontal: paddings.x16,
    paddingBottom: paddings.x16,
  },
  texts: {gap: paddings.x2},
  text: {textAlign: 'center'},
}));
