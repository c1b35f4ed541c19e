import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {ButtonRound, Icon, PressArea, Rectangle, Skeleton, Typography} from '@lmco/dsgn-sstm/views';
import type {ReactNode} from 'react';
import {memo, useState} from 'react';
import {LayoutAnimation, View} from 'react-native';
import {t} from '../texts';

type HeaderProps = {readonly title: string; readonly onClosePress: () => void};

export const Header = memo(({title, onClosePress}: HeaderProps) => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.header}>
      <Typography.H4Bold style={styles.title} accessibilityRole="header">
        {title}
      </Typography.H4Bold>
      <ButtonRound
        icon={IconNames.lineCross16}
        size="m"
        style="secondary"
        onPress={onClosePress}
        accessibilityLabel={t('close')}
        prefixTestID="EtaModalClose"
      />
    </View>
  );
});

type StoreInfoProps = {readonly label: string; readonly address: string; readonly description: string};

/** Name and address of the store that sends the order. Collapsed at first. */
export const StoreInfo = memo(({label, address, description}: StoreInfoProps) => {
  const {styles, theme} = useStyles(stylesheet);
  const [isOpen, setOpen] = useState(false);
  const toggle = () => {
    if (!isOpen) LayoutAnimation.configureNext(LayoutAnimation.Presets.easeInEaseOut);
    setOpen(!isOpen);
  };
  return (
    <View>
      <PressArea
        onPress={toggle}
        aria-expanded={isOpen}
        drawnHeight={32}
        style={({pressed}) => [styles.storeHeader, pressed && styles.pressed]}
        testID="EtaModalStoreInfo"
      >
        <Typography.BodyLBold style={styles.storeLabel}>{label}</Typography.BodyLBold>
        <Icon
          name={isOpen ? IconNames.chevronsChevronUp16 : IconNames.chevronsChevronDown16}
          size={16}
          color={theme.colors.text.textTertiary}
        />
      </PressArea>
      {isOpen
        ? [address, description].map(text => (
            <Typography.BodyM key={text} style={styles.storeText}>
              {text}
            </Typography.BodyM>
          ))
        : null}
    </View>
  );
});

export const ScheduledOpening = memo(({description}: {readonly description: string}) => {
  const {styles} = useStyles(stylesheet);
  return <Typography.BodyM style={styles.quiet}>{description}</Typography.BodyM>;
});

const WIDE_SPACE = '\u2000';

type PriceItem = {
  readonly title: string;
  readonly value: string;
  /** Price before the discount. */
  readonly valueOld?: string | undefined;
};

export const PriceInfo = memo(({items}: {readonly items: readonly PriceItem[]}) => {
  const {styles} = useStyles(stylesheet);
  return (
    <View>
      {items.map(({title, value, valueOld}, index) => (
        <View key={title} style={[styles.priceRow, index < items.length - 1 && styles.underlined]} accessible>
          <Typography.BodyM style={styles.priceTitle}>{title}</Typography.BodyM>
          <Typography.BodyM style={styles.priceValue}>
            {valueOld ? (
              <>
                <Typography.BodyM style={styles.priceOld}>{valueOld}</Typography.BodyM>
                {WIDE_SPACE}
              </>
            ) : null}
            {value}
          </Typography.BodyM>
        </View>
      ))}
    </View>
  );
});

type SurgeProps = {readonly headerText: string; readonly betterSlotText?: string | undefined};

export const SurgeInfo = memo(({headerText, betterSlotText}: SurgeProps) => {
  const {styles, theme} = useStyles(stylesheet);
  return (
    <View style={styles.surge} accessible>
      <Icon name={IconNames.notificationAttention16} size={16} color={theme.colors.text.textAccentSurge} />
      <View style={styles.surgeTexts}>
        <Typography.BodyS>{headerText}</Typography.BodyS>
        {betterSlotText ? <Typography.BodySBold>{betterSlotText}</Typography.BodySBold> : null}
      </View>
    </View>
  );
});

type BlockProps = {readonly place: 'top' | 'middle' | 'bottom'; readonly children: ReactNode};

export const Block = ({place, children}: BlockProps) => {
  const {styles} = useStyles(stylesheet, {place});
  return <View style={styles.block}>{children}</View>;
};

export const EtaModalSkeleton = () => {
  const {styles, theme} = useStyles(stylesheet);
  const blocks = [
    ['top', [142, 18]],
    ['middle', [32, 42]],
    ['bottom', [32]],
  ] as const;
  return (
    <View style={styles.blocks} testID="EtaModalSkeleton">
      <Skeleton padding={0}>
        {blocks.map(([place, heights]) => (
          <Block key={place} place={place}>
            <View style={[styles.bars, place === 'middle' && styles.inset]}>
              {heights.map(height => (
                <Rectangle key={height} width="100%" height={height} radius={theme.roundings.x4} />
              ))}
            </View>
          </Block>
        ))}
      </Skeleton>
    </View>
  );
};

const stylesheet = createStyleSheet(({components, paddings, roundings, colors: {text, surface, banner}}) => ({
  header: {
    ...components.row,
    alignItems: 'flex-start',
    gap: paddings.x4,
    paddingTop: paddings.x6,
    paddingBottom: paddings.x6,
    paddingHorizontal: paddings.x8,
  },
  title: {flex: 1, paddingTop: paddings.x3, color: text.textPrimary},

  storeHeader: {...components.rowAI, justifyContent: 'space-between', paddingTop: paddings.x4},
  pressed: {opacity: 0.85},
  storeLabel: {flex: 1, color: text.textPrimary},
  storeText: {paddingTop: paddings.x2, color: text.textSecondary},
  quiet: {color: text.textSecondary},

  priceRow: {
    ...components.row,
    justifyContent: 'space-between',
    gap: paddings.x6,
    paddingVertical: paddings.x6,
  },
  underlined: {borderBottomWidth: 1, borderBottomColor: surface.surfaceSolidSecondary},
  priceTitle: {flexShrink: 1, color: text.textPrimary},
  priceValue: {textTransform: 'capitalize', color: text.textPrimary},
  priceOld: {textDecorationLine: 'line-through', color: text.textSecondary},

  surge: {
    ...components.row,
    gap: paddings.x4,
    padding: paddings.x4,
    borderRadius: roundings.x8,
    backgroundColor: banner.bannersDefaultBannerBlue,
  },
  surgeTexts: {flex: 1},

  blocks: {gap: paddings.x4, backgroundColor: surface.surfaceSolidSecondary},
  // The middle block has no padding of its own, because its rows take the full width.
  inset: {paddingHorizontal: paddings.x8},
  bars: {gap: paddings.x4, paddingTop: paddings.x4},
  block: {
    backgroundColor: surface.surfacePrimary,
    paddingHorizontal: paddings.x8,
    paddingBottom: paddings.x8,
    variants: {
      place: {
        top: {
          gap: paddings.x8,
          borderBottomLeftRadius: roundings.x10,
          borderBottomRightRadius: roundings.x10,
        },
        middle: {paddingHorizontal: 0, paddingTop: paddings.x4, borderRadius: roundings.x10},
        bottom: {
          flexGrow: 1,
          paddingTop: paddings.x4,
          borderTopLeftRadius: roundings.x10,
          borderTopRightRadius: roundings.x10,
        },
      },
    },
  },
}));
