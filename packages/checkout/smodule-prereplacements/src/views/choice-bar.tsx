import {connect} from '@lmco/core-runtime/views';
import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {BottomBar, ButtonDefault, Typography} from '@lmco/dsgn-sstm/views';
import {View} from 'react-native';
import {
  PREREPLACEMENTS_BOTTOM_GO_BACK_ELEMENT_WITH_1_BUTTON_HEIGHT,
  PREREPLACEMENTS_BOTTOM_GO_BACK_ELEMENT_WITH_2_BUTTON_HEIGHT,
} from '../constants';
import type {Msg} from '../messages';
import {msgs} from '../messages';
import {moduleDefinition} from '../module';
import {getChosenPrereplacements} from '../selectors';
import type {State} from '../state';
import {t} from '../texts';

type Shown = {
  readonly chosenName: string | undefined;
  /** The removal of the choice is being saved. */
  readonly isRemovingChoice: boolean;
};

const select = (state: State): Shown => {
  const {originalHorizontalProduct: card} = state.prereplacementsFlow;
  return {
    chosenName: getChosenPrereplacements(state)[0]?.name,
    isRemovingChoice: state.selections[card?.preReplacement?.retailerSku ?? '']?.selected.length === 0,
  };
};

type Props = {readonly state: Shown; readonly dispatch: (message: Msg) => void};

const Bar = ({state: {chosenName, isRemovingChoice}, dispatch}: Props) => {
  const {styles} = useStyles(stylesheet, {isChosen: chosenName !== undefined});
  return (
    <BottomBar testID="PrereplacementsBar">
      <View style={styles.column}>
        <Typography.BodyS numberOfLines={chosenName ? 1 : 2} style={styles.caption} aria-live="polite">
          {chosenName ? t('bar.chosen', {name: chosenName}) : t('bar.explanation')}
        </Typography.BodyS>
        <ButtonDefault
          size="l"
          buttonStyle={chosenName ? 'primary' : 'secondary'}
          title={t('bar.back')}
          onPress={() => dispatch(msgs.leaveFlow())}
          prefixTestID="PrereplacementsBack"
        />
        {chosenName ? (
          <ButtonDefault
            size="m"
            buttonStyle="secondary"
            title={t('bar.takeBack')}
            isLoading={isRemovingChoice}
            onPress={() => dispatch(msgs.startSelect([]))}
            prefixTestID="PrereplacementsTakeBack"
          />
        ) : null}
      </View>
    </BottomBar>
  );
};

/** The current choice, and the way back to the order. */
export const ChoiceBar = connect(moduleDefinition, Bar, select);

/** The space above and below the column. */
const VERTICAL_PADDINGS = 25;

const stylesheet = createStyleSheet(({colors, paddings}) => ({
  column: {
    flex: 1,
    gap: paddings.x4,
    variants: {
      isChosen: {
        true: {minHeight: PREREPLACEMENTS_BOTTOM_GO_BACK_ELEMENT_WITH_2_BUTTON_HEIGHT - VERTICAL_PADDINGS},
        false: {minHeight: PREREPLACEMENTS_BOTTOM_GO_BACK_ELEMENT_WITH_1_BUTTON_HEIGHT - VERTICAL_PADDINGS},
      },
    },
  },
  caption: {color: colors.text.textSecondary},
}));
