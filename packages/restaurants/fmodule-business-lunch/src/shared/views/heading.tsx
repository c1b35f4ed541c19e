import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {Icon, PressArea, Typography} from '@lmco/dsgn-sstm/views';
import {memo} from 'react';
import {View} from 'react-native';

type Props = {
  readonly title: string;
  readonly onMenuPress: () => void;
  /** Says which heading the button belongs to, for screen readers. */
  readonly menuButtonLabel: string;
};

/** Title of a part of a combo, with a button that opens its menu. */
export const Heading = memo(({title, onMenuPress, menuButtonLabel}: Props) => {
  const {styles, theme} = useStyles(stylesheet);
  return (
    <View style={styles.row}>
      <Typography.H4Bold accessibilityRole="header" numberOfLines={1} style={styles.title}>
        {title}
      </Typography.H4Bold>
      <PressArea
        aria-label={menuButtonLabel}
        drawnHeight={BUTTON_SIZE}
        onPress={onMenuPress}
        style={({pressed}) => [styles.more, pressed && styles.pressed]}
      >
        <Icon name={IconNames.generalMore24} color={theme.colors.text.textTertiary} />
      </PressArea>
    </View>
  );
});

const BUTTON_SIZE = 40;

const stylesheet = createStyleSheet(({components, paddings}) => ({
  row: {...components.rowAI, gap: paddings.x4, marginTop: -paddings.x2, marginBottom: paddings.x4},
  title: {flex: 1},
  more: {
    ...components.aic,
    justifyContent: 'center',
    width: BUTTON_SIZE,
    height: BUTTON_SIZE,
    marginRight: -paddings.x4,
  },
  pressed: {opacity: 0.6},
}));
