import {useSpawnedModule} from '@lmco/core-runtime/views';
import {createStyleSheet, EIllustrations, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {ButtonRound, ListEmpty, Typography} from '@lmco/dsgn-sstm/views';
import type {ScreenParams} from '@lmco/smodule-navigation';
import type {ScreenProps} from '@lmco/smodule-navigation/views';
import {combineTestID} from '@lmco/utils-views';
import {useEffect, useMemo, useRef} from 'react';
import {ScrollView, View} from 'react-native';
import type {CategorySlug} from '../categories';
import type {NEWBIES_PERSONALIZATION_SCREEN} from '../ids';
import {instanceModuleId} from '../ids';
import type {Msg} from '../messages';
import {msgs} from '../messages';
import type {State, VisibleState} from '../state';
import {t} from '../texts';
import {PersonalizationActionBlock} from './personalization-action-block';
import {PersonalizationCategories} from './personalization-categories';

export {t} from '../texts';

const makeControls = (dispatch: (message: Msg) => void) => ({
  toggle: (slug: CategorySlug) => dispatch(msgs.TOGGLE_PERSONALIZATION_CATEGORY(slug)),
  finish: () => dispatch(msgs.FINISH_PERSONALIZATION()),
  reselect: () => dispatch(msgs.RESELECT()),
  skip: () => dispatch(msgs.SKIP_PERSONALIZATION()),
});

/** Reports when the customer opens the screen, and when they leave it in any way. */
const useReportVisit = (dispatch: (message: Msg) => void) => {
  const isMounted = useRef(false);
  useEffect(() => {
    isMounted.current = true;
    dispatch(msgs.PERSONALIZATION_SCREEN_VIEWED());
    return () => {
      isMounted.current = false;
      // React's strict mode runs the cleanup and the effect again at once. This doesn't count as leaving.
      queueMicrotask(() => {
        if (!isMounted.current) dispatch(msgs.SKIP_PERSONALIZATION());
      });
    };
  }, [dispatch]);
};

type ContentProps = {
  readonly data: VisibleState['data'];
  readonly dispatch: (message: Msg) => void;
  readonly testID?: string | undefined;
};

const Content = ({data, dispatch, testID}: ContentProps) => {
  const {styles} = useStyles(stylesheet);
  const controls = useMemo(() => makeControls(dispatch), [dispatch]);
  const {selectedCategories, maxCategoriesCount, isContinueButtonEnabled, substate} = data;
  const isFinished = substate === 'finished';
  useReportVisit(dispatch);
  return (
    <View style={styles.screen} testID={testID}>
      <View style={styles.bar} />
      {isFinished ? (
        <ListEmpty
          emptyImage={EIllustrations.IllustrationMSuccess}
          title={t('results.title')}
          description={t('results.subtitle')}
          prefixTestID={combineTestID(testID, 'Results')}
        />
      ) : (
        <ScrollView contentContainerStyle={styles.content}>
          <View style={styles.texts}>
            <Typography.H3Bold role="heading" style={styles.text}>
              {t('labels.title')}
            </Typography.H3Bold>
            <Typography.BodyL style={styles.text}>
              {t('labels.subtitle', {count: maxCategoriesCount})}
            </Typography.BodyL>
          </View>
          <PersonalizationCategories
            selectedCategories={selectedCategories}
            maxCount={maxCategoriesCount}
            onCategoryPress={controls.toggle}
            testID={testID}
          />
        </ScrollView>
      )}
      <View style={[styles.corner, styles.left]}>
        <ButtonRound
          icon={IconNames.arrowsArrowLeft24}
          style="secondary"
          accessibilityLabel={t('buttons.back')}
          onPress={isFinished ? controls.reselect : controls.skip}
          prefixTestID={combineTestID(testID, 'Back')}
        />
      </View>
      <View style={[styles.corner, styles.right]}>
        <ButtonRound
          icon={IconNames.lineCross24}
          style="secondary"
          accessibilityLabel={t('buttons.skip')}
          onPress={controls.skip}
          prefixTestID={combineTestID(testID, 'Close')}
        />
      </View>
      <View style={styles.action}>
        <PersonalizationActionBlock
          isContinueButtonEnabled={isContinueButtonEnabled}
          isVarudTitle={isFinished}
          onContinue={controls.finish}
          testID={testID}
        />
      </View>
    </View>
  );
};

type Props = ScreenProps<ScreenParams<typeof NEWBIES_PERSONALIZATION_SCREEN>>;

/** Asks a new customer once which categories they like. */
export const NewbiesPersonalizationScreen = ({route, navigation}: Props) => {
  const [state, dispatch] = useSpawnedModule<State | undefined, Msg>(instanceModuleId);
  // Keeps the last content visible while the screen closes.
  const shown = useRef<VisibleState['data']>(undefined);
  if (state?.type === 'VISIBLE') shown.current = state.data;
  const hasNothingToShow = shown.current === undefined;
  useEffect(() => {
    // The browser's "forward" button can reopen this screen after the customer has finished.
    if (hasNothingToShow && navigation.canGoBack()) navigation.goBack();
  }, [hasNothingToShow, navigation]);
  return shown.current ? (
    <Content data={shown.current} dispatch={dispatch} testID={route.params?.screenTestID} />
  ) : null;
};

const TITLE_OFFSET = 8;

const stylesheet = createStyleSheet(({colors, paddings}, {insets}) => ({
  screen: {flex: 1, backgroundColor: colors.surface.surfacePrimary},
  // The tiles scroll below this bar, because they are as grey as the buttons in the corners.
  bar: {
    position: 'absolute',
    top: 0,
    left: 0,
    right: 0,
    zIndex: 1,
    height: insets.top + paddings.x32,
    backgroundColor: colors.surface.surfacePrimary,
  },
  content: {
    alignItems: 'stretch',
    gap: paddings.x12,
    paddingTop: insets.top + paddings.x32 + TITLE_OFFSET,
    paddingHorizontal: paddings.x8,
  },
  texts: {gap: paddings.x4},
  text: {textAlign: 'center'},
  corner: {position: 'absolute', top: insets.top + paddings.x8, zIndex: 2},
  left: {left: paddings.x8},
  right: {right: paddings.x8},
  action: {
    position: 'absolute',
    left: paddings.x8,
    right: paddings.x8,
    bottom: insets.bottom + paddings.x8,
    alignItems: 'center',
  },
}));
