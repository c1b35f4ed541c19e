import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {ButtonText, Typography} from '@lmco/dsgn-sstm/views';
import {View} from 'react-native';
import {t} from '../texts';

type Props = {
  readonly description: string;
  readonly hint: string;
  /** Opens the banner without the gesture, for customers with a keyboard or a screen reader. */
  readonly onOpen: () => void;
};

/** The texts on a closed banner. */
export const CoverTexts = ({description, hint, onOpen}: Props) => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.texts} pointerEvents="box-none">
      <View pointerEvents="none">
        {description ? (
          <Typography.BodyMBold numberOfLines={1} maxFontSizeMultiplier={1.1} style={styles.text}>
            {description}
          </Typography.BodyMBold>
        ) : null}
        <Typography.BodyS numberOfLines={2} maxFontSizeMultiplier={1.1} style={styles.text}>
          {hint}
        </Typography.BodyS>
      </View>
      <ButtonText
        size="s"
        buttonTextStyle="secondary"
        title={t('open')}
        disableAlignSelf
        onPress={onOpen}
        prefixTestID="InteractiveOpen"
      />
    </View>
  );
};

const stylesheet = createStyleSheet(({paddings}) => ({
  texts: {
    position: 'absolute',
    inset: 0,
    alignItems: 'center',
    justifyContent: 'center',
    gap: paddings.x2,
    paddingHorizontal: paddings.x12,
  },
  text: {textAlign: 'center'},
}));
