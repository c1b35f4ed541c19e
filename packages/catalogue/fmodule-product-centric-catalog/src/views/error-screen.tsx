import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {ButtonDefault, Typography} from '@lmco/dsgn-sstm/views';
import {memo} from 'react';
import {View} from 'react-native';
import {t} from '../texts';

/** Shown instead of a catalogue that has failed to load. */
export const WaterfallCatalogErrorScreen = memo(({onPress}: {readonly onPress: () => void}) => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.column} testID="WaterfallCatalogFailed">
      <Typography.H3Bold role="heading" style={styles.text}>
        {t('error.title')}
      </Typography.H3Bold>
      <Typography.BodyM style={styles.text}>{t('error.description')}</Typography.BodyM>
      <View style={styles.button}>
        <ButtonDefault
          size="xl"
          title={{text: t('error.button'), style: 'semibold'}}
          onPress={onPress}
          prefixTestID="WaterfallCatalogReload"
        />
      </View>
    </View>
  );
});

const stylesheet = createStyleSheet(({colors, paddings}) => ({
  column: {
    flex: 1,
    justifyContent: 'center',
    gap: paddings.x4,
    padding: paddings.x8,
    backgroundColor: colors.surface.surfacePrimary,
  },
  text: {textAlign: 'center'},
  button: {marginTop: paddings.x8},
}));
