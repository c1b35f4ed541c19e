import type {BoundModel} from '@lmco/core-models/views';
import {useTranslation} from '@lmco/core-translation/views';
import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {ButtonRound} from '@lmco/dsgn-sstm/views';
import type {ComponentType} from 'react';
import {View} from 'react-native';
import {ChangeAuthTokenContent} from '../../fake-auth/views/change-auth-token-content';
import {FlagsContent} from '../../flags/views/flags-content';
import {t} from '../../tool-texts';
import {UserIdInfoContent} from '../../user-info/views/user-id-info-content';
import type {DebugContent} from '../contents';
import {debugContentMap, EDebugContent} from '../contents';
import type {DebugPanelAction, State} from '../model';
import {backButtonPressed, isMainContent} from '../model';
import {AppConfigContent} from './app-config-content';
import {DebugTitleComponent} from './debug-title';
import {EmulateErrorsContent} from './emulate-errors-content';
import {InAppReviewTesting} from './in-app-review-testing';
import {OptionsContent} from './options-content';
import {WebViewContent} from './web-view-content';

type Props = BoundModel<State, DebugPanelAction>;

const pages: Readonly<Record<DebugContent, ComponentType<Props>>> = {
  [EDebugContent.MAIN]: OptionsContent,
  [EDebugContent.USER_ID_INFO]: UserIdInfoContent,
  [EDebugContent.EMULATE_ERRORS]: EmulateErrorsContent,
  [EDebugContent.CHANGE_AUTH_TOKEN]: ChangeAuthTokenContent,
  [EDebugContent.ABTESTS_INFO]: FlagsContent,
  [EDebugContent.IN_APP_REVIEW_TESTING]: InAppReviewTesting,
  [EDebugContent.APP_CONFIG]: AppConfigContent,
  [EDebugContent.WEB_VIEW]: WebViewContent,
};

export const TesterContent = (props: Props) => {
  const {state, dispatch} = props;
  const {debugContent} = state.data;
  const {styles} = useStyles(stylesheet);
  const translate = useTranslation();
  const Page = pages[debugContent];
  return (
    <>
      <View style={styles.title}>
        {isMainContent(state) ? null : (
          <ButtonRound
            icon={IconNames.arrowsArrowLeft24}
            style="secondary"
            accessibilityLabel={t('back')}
            onPress={() => dispatch(backButtonPressed())}
          />
        )}
        <DebugTitleComponent>{translate(debugContentMap[debugContent].title)}</DebugTitleComponent>
      </View>
      <Page state={state} dispatch={dispatch} />
    </>
  );
};

const stylesheet = createStyleSheet(({components, paddings}) => ({
  title: {...components.rowAI, gap: paddings.x6},
}));
