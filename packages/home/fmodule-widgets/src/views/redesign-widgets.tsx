import type {BoundProps} from '@lmco/core-runtime/views';
import {connect} from '@lmco/core-runtime/views';
import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Icon, PressArea, Typography} from '@lmco/dsgn-sstm/views';
import {EFeatureOnboarding} from '@lmco/smodule-feature-onboarding';
import {Onboarding} from '@lmco/smodule-feature-onboarding/views';
import type {Ref} from 'react';
import {ScrollView, View} from 'react-native';
import type {FeatureWidgetsState} from '../api';
import type {Msg} from '../ids';
import {msgs} from '../ids';
import {moduleDefinition} from '../module';
import type {PublicState} from '../state';
import {t} from '../texts';
import {findWidget} from '../widgets';
import {TILE_SIZE} from './measures';
import {RedesignWidgetsOnboardingContent} from './onboarding-content';
import {RedesignIsland} from './redesign-island';

type RowProps = BoundProps<PublicState, Msg> & {
  readonly widgetsState: FeatureWidgetsState;
  readonly targetRef?: Ref<View>;
};

const TILE_COLORS = [
  'bannersDefaultBannerGreen',
  'bannersDefaultBannerGold',
  'bannersDefaultBannerRed',
  'bannersDefaultBannerBlue',
] as const;

const Row = ({state, dispatch, widgetsState, targetRef}: RowProps) => {
  const {styles, theme} = useStyles(stylesheet);
  const isColored = widgetsState === 'new_colored_widgets';
  return (
    <RedesignIsland isUpPlace={widgetsState !== 'new_widget_bottom'}>
      <View ref={targetRef} testID="Widgets">
        <ScrollView
          horizontal
          showsHorizontalScrollIndicator={false}
          contentContainerStyle={styles.row}
          style={styles.scroll}
        >
          {state.widgets.map((id, index) => (
            <PressArea
              key={id}
              testID={`Widget-${id}`}
              onPress={() => dispatch(msgs.WIDGET_PRESSED(id))}
              style={({pressed}) => [styles.item, pressed && styles.pressed]}
            >
              <View
                style={[
                  styles.tile,
                  isColored && {
                    backgroundColor: theme.colors.banner[TILE_COLORS[index % TILE_COLORS.length]!],
                  },
                ]}
              >
                <Icon name={findWidget(id).icon} />
              </View>
              <Typography.BodyXs numberOfLines={1}>{t(id === 'daas' ? 'daases' : id)}</Typography.BodyXs>
            </PressArea>
          ))}
        </ScrollView>
      </View>
    </RedesignIsland>
  );
};

const BoundRow = connect(moduleDefinition, Row);

type Props = {readonly instanceID: string; readonly widgetsState: FeatureWidgetsState};

/** The redesigned row of square tiles with captions. A hint introduces it the first time. */
export const RedesignWidgetsOnboarding = ({instanceID, widgetsState}: Props) => (
  <Onboarding
    feature={EFeatureOnboarding.REDESIGN_WIDGETS}
    priority={1}
    positionPopup="bottom"
    shouldShowCloseBtn
    popup={<RedesignWidgetsOnboardingContent />}
  >
    {({ref}) => <BoundRow instanceID={instanceID} widgetsState={widgetsState} targetRef={ref} />}
  </Onboarding>
);

const stylesheet = createStyleSheet(({paddings, roundings, colors: {surface}}) => ({
  scroll: {flexGrow: 0},
  // Centres the widgets if all of them fit.
  row: {flexGrow: 1, justifyContent: 'center'},
  item: {
    alignItems: 'center',
    width: TILE_SIZE + 2 * paddings.x8,
    marginBottom: paddings.x4,
    gap: paddings.x2,
  },
  tile: {
    alignItems: 'center',
    justifyContent: 'center',
    width: TILE_SIZE,
    height: TILE_SIZE,
    borderRadius: roundings.x6,
    backgroundColor: surface.surfaceSolidSecondary,
  },
  pressed: {opacity: 0.7},
}));
