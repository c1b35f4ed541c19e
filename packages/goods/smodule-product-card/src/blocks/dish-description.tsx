import {createStyleSheet, TextMeasure, useStyles} from '@lmco/dsgn-sstm';
import {motion, PressArea, Typography} from '@lmco/dsgn-sstm/views';
import {memo, useEffect, useState} from 'react';
import {View} from 'react-native';
import {tDish as t} from '../texts';
import {countFittingCharacters, cutParts, type DishPart, getDishParts} from './dish-text';

export type DishDescriptionProps = {
  readonly description?: string | null | undefined;
  readonly composition?: string | null | undefined;
  readonly testID?: string;
};

const COLLAPSED_LINES = 2;
const ANIMATION_MS = 200;
/** The labels are bold, and wider than they are measured. */
const LABEL_WIDTH_TOLERANCE = 12;

const AnimatedFrame = motion.withStyleTransition(View, ['height'], ANIMATION_MS);

const join = (parts: readonly DishPart[], gap: string) =>
  parts.map(({label, text}, place) => ({label, text: text + (place < parts.length - 1 ? gap : '')}));

/** Two lines about a dish. The rest is shown on request. */
export const DishDescription = memo(({description, composition, testID}: DishDescriptionProps) => {
  const {styles, theme} = useStyles(stylesheet);
  const [isOpen, setOpen] = useState(false);
  const [width, setWidth] = useState(0);
  const [height, setHeight] = useState<number>();
  const parts = getDishParts(description ?? '', composition ?? '');
  const closed = join(parts, ' ');
  const text = closed.map(part => part.label + part.text).join('');
  const more = t('more');
  const key = `${width} ${text}`;
  const [measured, setMeasured] = useState({key: '', count: 0});
  useEffect(() => {
    if (!width) return undefined;
    let isWanted = true;
    const font = {...theme.typography.BodyM, width: width - LABEL_WIDTH_TOLERANCE};
    const {color: _, ...request} = font;
    void countFittingCharacters(
      text,
      `${ELLIPSIS}${more}`,
      COLLAPSED_LINES,
      request,
      TextMeasure.measure,
    ).then(count => isWanted && setMeasured({key, count}));
    return () => {
      isWanted = false;
    };
  }, [width, text, key, more, theme]);

  if (!text) return null;
  const isCut = measured.key === key && measured.count < text.length;
  const shown = isOpen ? join(parts, '\n\n') : isCut ? cutParts(closed, measured.count) : closed;
  return (
    <PressArea
      role={isCut ? 'button' : 'none'}
      aria-label={isCut ? text : undefined}
      aria-expanded={isCut ? isOpen : undefined}
      onPress={isCut ? () => setOpen(!isOpen) : undefined}
      onLayout={({nativeEvent: {layout}}) => setWidth(layout.width)}
      testID={testID}
    >
      <AnimatedFrame style={[styles.frame, {height}]}>
        <View style={styles.content} onLayout={({nativeEvent: {layout}}) => setHeight(layout.height)}>
          <Typography.BodyM numberOfLines={isOpen ? undefined : COLLAPSED_LINES}>
            {shown.map(part => (
              <LabelledText key={part.label} {...part} />
            ))}
            {isCut && !isOpen ? ELLIPSIS : null}
            {isCut && !isOpen ? (
              <Typography.BodyMBold style={styles.link}>{more}</Typography.BodyMBold>
            ) : null}
          </Typography.BodyM>
        </View>
      </AnimatedFrame>
    </PressArea>
  );
});

const ELLIPSIS = '… ';

const LabelledText = ({label, text}: DishPart) => (
  <>
    {label ? <Typography.BodyMBold>{label}</Typography.BodyMBold> : null}
    {text}
  </>
);

const stylesheet = createStyleSheet(({components, colors}) => ({
  frame: components.hidden,
  // The content keeps its own height while the height of the frame is animated.
  content: {flexShrink: 0},
  link: {color: colors.text.textAccentVekto},
}));
