import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {PressArea, Typography} from '@lmco/dsgn-sstm/views';
import {FlatList, View} from 'react-native';
import type {ChosenIssue} from '../combined/state';
import type {ReviewIssue} from '../server';

type Issue = Pick<ReviewIssue, 'id' | 'description'>;
type CommonProps = {
  readonly selectedIssues: readonly ChosenIssue[];
  /** The current score. */
  readonly rate: number;
  readonly onPress: (id: number, description: string) => void;
};

/** An issue that can be selected. If it was chosen for another score, it isn't selected for this one. */
export const ShipmentReviewIssue = ({
  chip,
  selectedIssues,
  rate,
  onPress,
}: CommonProps & {readonly chip: Issue}) => {
  const {id, description} = chip;
  const isChosen = selectedIssues.some(issue => issue.id === id && issue.rate === rate);
  const {styles} = useStyles(stylesheet, {isChosen});
  return (
    <PressArea
      aria-pressed={isChosen}
      aria-label={description}
      drawnHeight={CHIP_HEIGHT}
      onPress={() => onPress(id, description)}
      style={styles.chip}
      testID={`ShipmentReviewIssue${id}`}
    >
      <Typography.BodyMBold numberOfLines={1}>{description}</Typography.BodyMBold>
    </PressArea>
  );
};

const Gap = () => {
  const {styles} = useStyles(stylesheet, {isChosen: false});
  return <View style={styles.gap} />;
};

const keyOf = ({id, description}: Issue) => `${description}_${id}`;

export const ShipmentReviewIssues = ({
  shipmentReviewIssues,
  ...common
}: CommonProps & {readonly shipmentReviewIssues: readonly Issue[]}) => {
  const {styles} = useStyles(stylesheet, {isChosen: false});
  return (
    <FlatList
      horizontal
      showsHorizontalScrollIndicator={false}
      data={shipmentReviewIssues}
      extraData={common}
      keyExtractor={keyOf}
      ItemSeparatorComponent={Gap}
      renderItem={({item}) => <ShipmentReviewIssue chip={item} {...common} />}
      style={styles.list}
      contentContainerStyle={styles.row}
    />
  );
};

const CHIP_HEIGHT = 32;

const stylesheet = createStyleSheet(({colors: {surface}, paddings, roundings}) => ({
  list: {flexGrow: 0},
  // The press areas are higher than the chips.
  row: {flexGrow: 1, justifyContent: 'center', padding: paddings.x8, paddingVertical: paddings.x3},
  gap: {width: paddings.x4},
  chip: {
    justifyContent: 'center',
    height: CHIP_HEIGHT,
    paddingHorizontal: paddings.x6,
    borderWidth: 1,
    borderRadius: roundings.x8,
    borderColor: surface.surfaceSolidTertiary,
    variants: {
      isChosen: {
        true: {backgroundColor: surface.surfaceSolidTertiary},
        false: {backgroundColor: surface.surfacePrimary},
      },
    },
  },
}));
