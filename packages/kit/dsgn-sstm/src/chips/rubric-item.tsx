import {createStyleSheet, useStyles} from '@lmco/core-theme';
import {memo} from 'react';
import {PressArea} from '../pressing/press-area';
import {PlainText} from '../text/text-by-style';

export interface RubricItemProps {
  title: string;
  selected?: boolean;
  onPress?: () => void;
}

/** A category name in a row of category names. */
export const RubricItem = memo<RubricItemProps>(({title, selected = false, onPress}) => {
  const {styles} = useStyles(stylesheet);
  return (
    <PressArea
      drawnHeight={36}
      aria-selected={selected}
      onPress={() => onPress?.()}
      style={({pressed}) => [
        styles.container,
        selected && styles.containerSelected,
        pressed && styles.pressed,
      ]}
    >
      <PlainText style={[styles.title, selected && styles.titleSelected]} numberOfLines={1}>
        {title}
      </PlainText>
    </PressArea>
  );
});

const stylesheet = createStyleSheet(({paddings, typography}) => ({
  container: {height: 36, borderRadius: 100, paddingHorizontal: paddings.x6, justifyContent: 'center'},
  containerSelected: {backgroundColor: 'rgba(237, 240, 243, 1)'},
  title: {...typography.BodyL, fontWeight: '500', color: 'rgba(126, 135, 139, 1)'},
  titleSelected: {color: 'rgba(41, 41, 41, 1)'},
  pressed: {opacity: 0.6},
}));
