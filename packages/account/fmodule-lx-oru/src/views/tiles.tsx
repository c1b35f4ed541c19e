import {getAppState, watchAppState} from '@lmco/core-device';
import type {BoundProps} from '@lmco/core-runtime/views';
import {connect, useDisposeOnUnmountHandler} from '@lmco/core-runtime/views';
import {createStyleSheet, IconNames, IllustrationsNames, useStyles} from '@lmco/dsgn-sstm';
import {Icon, Illustration, Rectangle, Skeleton, Typography} from '@lmco/dsgn-sstm/views';
import {NumberFormatter} from '@lmco/utils-formatters';
import {useFocusedEffect} from '@lmco/utils-views/views';
import {useRef} from 'react';
import type {StyleProp, ViewStyle} from 'react-native';
import {View} from 'react-native';
import type {Msg} from '../ids';
import {msgs} from '../ids';
import {moduleDefinition} from '../module';
import type {LxOruState} from '../selectors';
import {lxOruSelector} from '../selectors';
import {t} from '../texts';
import {TILE_HEIGHT, Tile} from './tile';

type Props = {
  /** Style of the card around the tiles. */
  readonly style?: StyleProp<ViewStyle>;
};
type TileProps = BoundProps<LxOruState, Msg>;

const PICTURE_SIZE = 60;

const TileSkeleton = () => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.skeleton}>
      <View style={styles.bone}>
        <Skeleton padding={0}>
          <Rectangle width="100%" height={TILE_HEIGHT} radius={16} />
        </Skeleton>
      </View>
    </View>
  );
};

const BONUSES_STATUS_TEXTS = {
  failed: 'notLoaded',
  stranger: 'startSaving',
  unavailable: 'unavailable',
} as const;

/** Limits the text size, so that numbers aren't cut off. */
const MAX_NUMBER_SCALE = 1.15;

const BonusesTile = ({state: {bonuses, balance, isBalanceLoading}, dispatch}: TileProps) => {
  const {theme} = useStyles(stylesheet);
  if (bonuses === 'loading' || (bonuses === 'member' && balance === null && isBalanceLoading))
    return <TileSkeleton />;
  const note = t(bonuses === 'member' ? 'balance' : BONUSES_STATUS_TEXTS[bonuses]);
  const isKnown = bonuses === 'member' && balance !== null;
  return (
    <Tile
      title={t('bonuses')}
      color="#E1F1F2"
      picture={
        <Icon name={IconNames.paymentVekto24} size={PICTURE_SIZE} color={theme.colors.text.textAccentVekto} />
      }
      accessibilityLabel={
        isKnown
          ? t('accessibility.bonusesBanner', {count: balance})
          : t('accessibility.bonusesOther', {about: note})
      }
      onPress={() => dispatch(msgs.go_to_olva_loyalty_entry_point())}
      testID="BonusesTile"
    >
      {isKnown ? (
        <Typography.H3Bold numberOfLines={1} maxFontSizeMultiplier={MAX_NUMBER_SCALE}>
          {NumberFormatter.format(balance)}
        </Typography.H3Bold>
      ) : (
        <Typography.BodyM numberOfLines={2}>{note}</Typography.BodyM>
      )}
    </Tile>
  );
};

const describePrime = ({prime, primeEnd}: LxOruState): string => {
  switch (prime) {
    case 'active':
      return primeEnd ? t('until', {date: primeEnd.replace(' ', '\u00a0')}) : t('active');
    case 'waiting':
      return t('waitingForOlvaPrime.subscribing');
    case 'none':
      return t('connect');
    default:
      return t('more');
  }
};

const PrimeTile = ({state, dispatch}: TileProps) => {
  const {prime, primeEnd, hasPrimePlus} = state;
  if (prime === 'loading') return <TileSkeleton />;
  const name = t(hasPrimePlus ? 'primePlus' : 'prime');
  const about = describePrime(state);
  const label = primeEnd
    ? t('accessibility.primeSub', {name, date: primeEnd})
    : prime === 'none'
      ? t('accessibility.primeSubConnect')
      : t('accessibility.primeSubOther', {name, about});
  return (
    <Tile
      title={name}
      color="#EAE4FA"
      picture={
        <Illustration
          source={IllustrationsNames.IllustrationGem}
          width={PICTURE_SIZE}
          height={PICTURE_SIZE}
        />
      }
      accessibilityLabel={label}
      onPress={() => dispatch(msgs.olva_prime_button_pressed())}
      testID="PrimeTile"
    >
      <Typography.BodyM numberOfLines={2} maxFontSizeMultiplier={MAX_NUMBER_SCALE}>
        {about}
      </Typography.BodyM>
    </Tile>
  );
};

const MINUTE_MS = 60_000;

export const LxLkView = ({state, dispatch, style}: TileProps & Props) => {
  const {styles, theme} = useStyles(stylesheet);
  const reloadedAt = useRef(0);
  useFocusedEffect(() => {
    const reloadIfOld = () => {
      if (getAppState() !== 'active' || Date.now() - reloadedAt.current < MINUTE_MS) return;
      reloadedAt.current = Date.now();
      dispatch(msgs.came_to_front());
    };
    reloadIfOld();
    return watchAppState(reloadIfOld);
  }, [dispatch]);
  return state.isShown ? (
    <View style={[styles.island, style]} testID="LxOru">
      <View style={styles.tiles}>
        <BonusesTile state={state} dispatch={dispatch} />
        {state.prime ? <PrimeTile state={state} dispatch={dispatch} /> : null}
      </View>
      {state.incident ? (
        <View style={styles.note}>
          <Icon name={IconNames.notificationInfo24} size={16} color={theme.colors.text.textNegative} />
          <Typography.BodyS style={styles.noteText}>{state.incident}</Typography.BodyS>
        </View>
      ) : null}
      {state.prime === 'waiting' ? (
        <View style={styles.note}>
          <Icon name={IconNames.notificationInfo24} size={16} color={theme.colors.text.textTertiary} />
          <Typography.BodyS style={styles.noteText}>{t('waitingForOlvaPrime.description')}</Typography.BodyS>
        </View>
      ) : null}
    </View>
  ) : null;
};

const ConnectedTiles = connect(moduleDefinition, LxLkView, lxOruSelector);

/** Shows the number of bonuses and the status of the subscription. */
export const LxOru = (props: Props) => <ConnectedTiles {...useDisposeOnUnmountHandler()} {...props} />;

const stylesheet = createStyleSheet(({components, colors, paddings, roundings}) => ({
  island: {
    gap: paddings.x4,
    padding: paddings.x8,
    borderRadius: roundings.x10,
    backgroundColor: colors.surface.surfacePrimary,
  },
  tiles: {flexDirection: 'row', gap: paddings.x4},
  // Has the same padding as a tile, so that both tiles keep their width when the data has loaded.
  skeleton: {flex: 1, paddingHorizontal: paddings.x6},
  bone: {marginHorizontal: -paddings.x6},
  note: {...components.rowAI, gap: paddings.x4},
  noteText: {flex: 1, color: colors.text.textSecondary},
}));
