import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {Icon, PressArea} from '@lmco/dsgn-sstm/views';
import {View} from 'react-native';
import type {Mark} from '../../server';
import {t} from '../../texts';

const BUTTON_SIZE = 40;
const ICONS = {like: IconNames.profileLike24, dislike: IconNames.profileDislikeCompensated24} as const;

type ButtonProps = {
  readonly kind: keyof typeof ICONS;
  readonly isChosen: boolean;
  readonly onPress: () => void;
};

const MarkButton = ({kind, isChosen, onPress}: ButtonProps) => {
  const {styles, theme} = useStyles(stylesheet, {isChosen});
  const {surfacePrimary} = theme.colors.surface;
  return (
    <PressArea
      drawnHeight={BUTTON_SIZE}
      aria-label={t(`accessibility.${kind}`)}
      aria-selected={isChosen}
      onPress={onPress}
      style={({pressed}) => [styles.circle, pressed && styles.pressed]}
      testID={`Story.${kind}`}
    >
      <Icon name={ICONS[kind]} size={24} color={isChosen ? surfacePrimary : theme.colors.text.textPrimary} />
    </PressArea>
  );
};

type Props = {readonly mark: Mark | undefined; readonly onPress: (mark: NonNullable<Mark>) => void};

/** Buttons to like or dislike the story. */
export const MarkButtons = ({mark, onPress}: Props) => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.corner}>
      <MarkButton kind="like" isChosen={mark === 'like'} onPress={() => onPress('like')} />
      <MarkButton kind="dislike" isChosen={mark === 'dislike'} onPress={() => onPress('dislike')} />
    </View>
  );
};

const stylesheet = createStyleSheet(({components, colors, paddings}, {insets}) => ({
  corner: {
    ...components.row,
    gap: paddings.x2,
    position: 'absolute',
    top: insets.top + paddings.x10,
    left: paddings.x4,
  },
  circle: {
    alignItems: 'center',
    justifyContent: 'center',
    width: BUTTON_SIZE,
    height: BUTTON_SIZE,
    borderRadius: BUTTON_SIZE / 2,
    variants: {isChosen: {true: {backgroundColor: colors.text.textPrimary}}},
  },
  pressed: {opacity: 0.6},
}));
