import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {Icon, Image, PressArea, Rectangle, Skeleton, Typography, usePicture} from '@lmco/dsgn-sstm/views';
import {memo, type ReactNode, type Ref} from 'react';
import {View} from 'react-native';
import {t} from '../texts';
import {BG_HEIGHT, CONT_HEIGHT, JOB_CONTAINER_PADDING, JOB_GAP, JOB_HEIGHT} from './layout';

const PICTURE_SIZE = 120;

type TileProps = {
  readonly ref?: Ref<View> | undefined;
  readonly label: string;
  readonly accessibilityLabel: string;
  readonly accessibilityHint: string;
  readonly prefixTestID?: string | undefined;
  readonly onPress: () => void;
  readonly children?: ReactNode;
};

/** The picture is larger than its background, and the tile cuts it off. */
const Tile = ({label, prefixTestID, onPress, children, ...spoken}: TileProps) => {
  const {styles} = useStyles(stylesheet);
  return (
    <PressArea
      {...spoken}
      testID={prefixTestID}
      onPress={onPress}
      style={({pressed}) => [styles.tile, pressed && styles.pressed]}
    >
      <View style={styles.box}>
        <View style={styles.ground} />
        {children}
      </View>
      <Typography.BodySBold numberOfLines={1} style={styles.label}>
        {label}
      </Typography.BodySBold>
    </PressArea>
  );
};

type CardProps = {
  readonly label: string;
  readonly backgroundImage?: string | undefined;
  readonly code: string;
  readonly onPress: (code: string) => void;
  readonly prefixTestID?: string;
};

export const RedesignJobsDefaultCard = memo((props: CardProps) => {
  const {label, backgroundImage, code, onPress, prefixTestID} = props;
  const {styles} = useStyles(stylesheet);
  const source = usePicture(backgroundImage);
  return (
    <Tile
      label={label}
      accessibilityLabel={t('jobCards.accessibilityLabel', {jobTitle: label})}
      accessibilityHint={t('jobCards.accessibilityHint', {jobTitle: label})}
      prefixTestID={prefixTestID}
      onPress={() => onPress(code)}
    >
      {source ? <Image source={source} resizeMode="contain" style={styles.picture} /> : null}
    </Tile>
  );
});

type MoreProps = {
  readonly ref?: Ref<View>;
  readonly count: number;
  readonly onPress: () => void;
  readonly prefixTestID?: string;
};

export const RedesignMoreJobsCard = memo(({ref, count, onPress, prefixTestID}: MoreProps) => {
  const {styles} = useStyles(stylesheet);
  return (
    <Tile
      ref={ref}
      label={t('jobCards.showAllNJob', {totalJobs: count})}
      accessibilityLabel={t('jobCards.accessibilityLabelMoreNJob', {count})}
      accessibilityHint={t('jobCards.showAllJobAccessibilityHint')}
      prefixTestID={prefixTestID}
      onPress={onPress}
    >
      <View style={styles.icon}>
        <Icon name={IconNames.catalogShowcase24} />
      </View>
    </Tile>
  );
});

const ROWS = [0, 1];
const CELLS = [0, 1];

export const RedesignJobsGridSkeleton = memo(() => {
  const {styles} = useStyles(stylesheet);
  return (
    <Skeleton padding={0}>
      <View style={styles.skeleton}>
        {ROWS.map(row => (
          <View key={row} style={styles.row}>
            {CELLS.map(cell => (
              <View key={cell} style={styles.cell}>
                <Rectangle
                  width="100%"
                  height={BG_HEIGHT}
                  borderRadius={20}
                  marginTop={CONT_HEIGHT - BG_HEIGHT}
                />
                <Rectangle
                  width="100%"
                  height={16}
                  borderRadius={20}
                  marginTop={JOB_HEIGHT - CONT_HEIGHT - 16}
                />
              </View>
            ))}
          </View>
        ))}
      </View>
    </Skeleton>
  );
});

const stylesheet = createStyleSheet(({components, paddings, roundings, colors: {surface, text}}) => ({
  tile: {flex: 1, paddingHorizontal: JOB_GAP, backgroundColor: surface.surfacePrimary},
  pressed: {opacity: 0.7},
  box: {...components.hidden, alignItems: 'center', height: CONT_HEIGHT, borderRadius: roundings.x10},
  ground: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    height: BG_HEIGHT,
    borderRadius: roundings.x10,
    backgroundColor: surface.surfaceSolidSecondary,
  },
  picture: {position: 'absolute', top: -10, width: PICTURE_SIZE, height: PICTURE_SIZE},
  icon: {position: 'absolute', bottom: (BG_HEIGHT - 24) / 2},
  label: {marginTop: paddings.x2, textAlign: 'center', color: text.textPrimary},
  skeleton: {paddingHorizontal: JOB_CONTAINER_PADDING},
  row: {flexDirection: 'row'},
  cell: {flex: 1, height: JOB_HEIGHT, paddingHorizontal: JOB_GAP},
}));
