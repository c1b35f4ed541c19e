import {createStyleSheet, lightColors, setTransparency, useStyles} from '@lmco/dsgn-sstm';
import {PressArea, Typography} from '@lmco/dsgn-sstm/views';
import {useVisibilityChange} from '@lmco/utils-views/views';
import {LinearGradient} from 'expo-linear-gradient';
import {memo, useEffect, useRef, useState} from 'react';
import {type LayoutChangeEvent, View} from 'react-native';
import {t} from '../texts';
import {DescriptionExpandButton, LINK_TEXT_OFFSET_Y} from './description-expand-button';

export type ProductDescriptionProps = {
  readonly text: string;
  /**
   * Called once the customer has seen the text. `isClosable` says whether the text is too long to be shown
   * whole.
   */
  readonly onViewed?: (block: {readonly isClosable: boolean}) => void;
  readonly onExpand?: () => void;
  readonly onCollapse?: () => void;
};

const COLLAPSED_LINES = 4;

const {surfacePrimary} = lightColors.surface;
const FADE_COLORS = [setTransparency(surfacePrimary, 0), surfacePrimary] as const;
const GRADIENT_START = {x: 0, y: 0};
const GRADIENT_END = {x: 1, y: 0};

/** The first lines of a text. The rest is shown on request. */
export const ProductDescription = memo((props: ProductDescriptionProps) => {
  const {text, onViewed, onExpand, onCollapse} = props;
  const {styles} = useStyles(stylesheet);
  const [isOpen, setOpen] = useState(false);
  const [cutHeight, setCutHeight] = useState<number>();
  const [wholeHeight, setWholeHeight] = useState<number>();
  const isClosable =
    cutHeight === undefined || wholeHeight === undefined ? undefined : wholeHeight > cutHeight + 1;
  const [isInSight, setInSight] = useState(false);
  const place = useVisibilityChange(setInSight);
  const wasSeen = useRef(false);
  useEffect(() => {
    if (!isInSight || isClosable === undefined || wasSeen.current) return;
    wasSeen.current = true;
    onViewed?.({isClosable});
  }, [isInSight, isClosable, onViewed]);

  const toggle = (next: boolean) => {
    setOpen(next);
    (next ? onExpand : onCollapse)?.();
  };
  const isCut = isClosable === true && !isOpen;
  return (
    <View {...place}>
      <View>
        <Typography.BodyM
          numberOfLines={isOpen ? undefined : COLLAPSED_LINES}
          onLayout={({nativeEvent}: LayoutChangeEvent) => {
            if (!isOpen) setCutHeight(nativeEvent.layout.height);
          }}
        >
          {text}
        </Typography.BodyM>
        {/* Measures the full height, because only the platform knows how many lines a text takes. */}
        <Typography.BodyM
          aria-hidden
          importantForAccessibility="no"
          style={styles.whole}
          onLayout={({nativeEvent}: LayoutChangeEvent) => setWholeHeight(nativeEvent.layout.height)}
        >
          {text}
        </Typography.BodyM>
        {isCut ? (
          <View style={styles.more}>
            <LinearGradient
              colors={FADE_COLORS}
              start={GRADIENT_START}
              end={GRADIENT_END}
              style={styles.fade}
            />
            <View style={styles.ground}>
              <DescriptionExpandButton
                text={t('labels.more')}
                onPress={() => toggle(true)}
                style={styles.link}
              />
            </View>
          </View>
        ) : null}
      </View>
      {isOpen ? (
        <PressArea drawnHeight={36} onPress={() => toggle(false)} style={styles.less}>
          <Typography.BodyMBold style={styles.lessText}>{t('labels.less')}</Typography.BodyMBold>
        </PressArea>
      ) : null}
    </View>
  );
});

const stylesheet = createStyleSheet(({paddings, colors}) => ({
  whole: {position: 'absolute', left: 0, right: 0, opacity: 0, pointerEvents: 'none'},
  more: {position: 'absolute', right: 0, bottom: 0, flexDirection: 'row', alignItems: 'stretch'},
  fade: {width: 32},
  ground: {
    paddingLeft: paddings.x1,
    paddingBottom: LINK_TEXT_OFFSET_Y,
    backgroundColor: colors.surface.surfacePrimary,
  },
  link: {marginTop: -LINK_TEXT_OFFSET_Y},
  less: {alignSelf: 'flex-start', paddingVertical: paddings.x4},
  lessText: {color: colors.text.textAccentVekto},
}));
