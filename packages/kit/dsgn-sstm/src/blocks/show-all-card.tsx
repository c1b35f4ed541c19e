import {createStyleSheet, useStyles} from '@lmco/core-theme';
import {memo} from 'react';
import type {StyleProp, ViewStyle} from 'react-native';
import {ButtonRound} from '../buttons/button-round';
import {IconNames} from '../icons/names';
import {Decoration} from '../pressing/decoration';
import {PressArea} from '../pressing/press-area';
import {Typography} from '../text/typography';

export interface ShowAllCardProps {
  /** Can have two lines. */
  title: string;
  onPress: () => void;
  /** By default the card is as high as the shelf and as wide as its title. */
  style?: StyleProp<ViewStyle>;
  testID?: string | undefined;
}

/**
 * The last card of a shelf, which opens the whole list. Customers who have scrolled this far needn't go back
 * to the title. The whole card can be pressed, not only the button.
 */
export const ShowAllCard = memo<ShowAllCardProps>(({title, onPress, style, testID}) => {
  const {styles} = useStyles(stylesheet);
  return (
    <PressArea
      onPress={onPress}
      aria-label={title.replace('\n', ' ')}
      style={({pressed}) => [styles.card, style, pressed && styles.pressed]}
      testID={testID}
    >
      <Decoration>
        <ButtonRound size="m" style="secondary" icon={IconNames.chevronsChevronRight16} />
      </Decoration>
      <Typography.BodyMBold style={styles.title}>{title}</Typography.BodyMBold>
    </PressArea>
  );
});

const stylesheet = createStyleSheet(({components, paddings}) => ({
  card: {
    ...components.aic,
    justifyContent: 'center',
    gap: paddings.x4,
    paddingHorizontal: paddings.x8,
  },
  pressed: {opacity: 0.6},
  title: {textAlign: 'center'},
}));
