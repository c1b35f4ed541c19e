import {createStyleSheet, modifyLight, useStyles} from '@lmco/core-theme';
import {memo} from 'react';
import {Icon} from '../icons/icon';
import {Illustration} from '../images/illustration';
import type {PictureSource} from '../images/picture.types';
import {PressArea} from '../pressing/press-area';
import type {IconRecord} from '../text/lookups';
import {Typography} from '../text/typography';

export interface SelectButtonProps {
  title: string;
  image?: {source: PictureSource; width?: number; height?: number};
  icon?: IconRecord;
  onPress?: () => void;
}

/** A card that shows the current choice with a picture, and opens the list of options. */
export const SelectButton = memo<SelectButtonProps>(({title, image, icon, onPress}) => {
  const {styles} = useStyles(stylesheet);
  return (
    <PressArea onPress={() => onPress?.()} style={({pressed}) => [styles.card, pressed && styles.pressed]}>
      {image && <Illustration source={image.source} width={image.width ?? 32} height={image.height ?? 32} />}
      <Typography.BodyM style={styles.title} numberOfLines={2}>
        {title}
      </Typography.BodyM>
      {icon && <Icon {...icon} />}
    </PressArea>
  );
});

const stylesheet = createStyleSheet(({components, paddings, roundings, colors: {surface}}) => ({
  card: {
    ...components.rowAI,
    gap: paddings.x6,
    minHeight: 56,
    paddingVertical: paddings.x4,
    paddingHorizontal: paddings.x8,
    borderRadius: roundings.x8,
    backgroundColor: surface.surfaceSolidSecondary,
  },
  pressed: {backgroundColor: modifyLight(surface.surfaceSolidSecondary, -8)},
  title: components.flex,
}));
