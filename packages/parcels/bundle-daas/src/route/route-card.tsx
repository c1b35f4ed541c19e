import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {Icon, PressArea, Skeleton, Typography} from '@lmco/dsgn-sstm/views';
import {RouteEndMark} from '@lmco/fmodule-address-map/views';
import type {PointTarget} from '@lmco/smodule-daas-select-address';
import {t, tMap} from '@lmco/smodule-daas-select-address';
import {View} from 'react-native';

export type RouteEnd = {
  /** For example "улица Мира, 1". Undefined until an address is chosen. */
  readonly name?: string | undefined;
  readonly isLoading?: boolean;
  readonly onPress: () => void;
};

const ROW_HEIGHT = 60;

const RouteEndRow = ({
  target,
  name,
  isLoading = false,
  onPress,
}: RouteEnd & {readonly target: PointTarget}) => {
  const {styles, theme} = useStyles(stylesheet, {isChosen: Boolean(name)});
  const label = t(`checkout.${target}`);
  const hint = tMap('map.chooseAddress');
  return (
    <PressArea
      accessibilityLabel={`${label}: ${name || hint}`}
      onPress={onPress}
      style={({pressed}) => [styles.row, pressed && styles.pressed]}
      testID={`Parcel-${target}`}
    >
      <RouteEndMark direction={target} />
      <View style={styles.words}>
        <Typography.BodyS style={styles.label}>{label}</Typography.BodyS>
        {isLoading ? (
          <View style={styles.waiting}>
            <Skeleton padding={0} borderRadius={6} />
          </View>
        ) : (
          <Typography.BodyLBold numberOfLines={2} style={styles.name}>
            {name || hint}
          </Typography.BodyLBold>
        )}
      </View>
      <Icon name={IconNames.chevronsChevronRight16} size={16} color={theme.colors.text.textTertiary} />
    </PressArea>
  );
};

type Props = {readonly from: RouteEnd; readonly to: RouteEnd};

/** The pickup and delivery addresses, connected by a line. */
export const RouteCard = ({from, to}: Props) => {
  const {styles} = useStyles(stylesheet, {isChosen: true});
  return (
    <View style={styles.card}>
      <RouteEndRow target="from" {...from} />
      <RouteEndRow target="to" {...to} />
    </View>
  );
};

const stylesheet = createStyleSheet(({colors, components, paddings, roundings}) => ({
  card: {
    paddingHorizontal: paddings.x8,
    borderRadius: roundings.x8,
    backgroundColor: colors.surface.surfaceSolidSecondary,
  },
  // With large letters, the address gets a second line, because the house number is at its end.
  row: {...components.rowAI, gap: paddings.x6, minHeight: ROW_HEIGHT},
  pressed: {opacity: 0.6},
  words: {flex: 1, minWidth: 0, paddingVertical: paddings.x4},
  label: {color: colors.text.textTertiary},
  name: {
    lineHeight: 22,
    variants: {isChosen: {false: {color: colors.text.textTertiary}, true: {color: colors.text.textPrimary}}},
  },
  waiting: {width: '70%', height: 18, marginTop: 2, marginBottom: 2},
}));
