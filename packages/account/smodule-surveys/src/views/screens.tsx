import {useSignal} from '@lmco/core-runtime/views';
import {createStyleSheet, EIllustrations, getFontScale, useStyles} from '@lmco/dsgn-sstm';
import {ButtonDefault, ButtonText, Illustration, Link, Typography} from '@lmco/dsgn-sstm/views';
import {getPrivacyTermsLink} from '@lmco/smodule-app-config';
import type {ScreenParams} from '@lmco/smodule-navigation';
import {runWhenRouteCloses} from '@lmco/smodule-navigation';
import {type ScreenProps, useUnsavedWarning} from '@lmco/smodule-navigation/views';
import {useEffect} from 'react';
import {Text, useWindowDimensions, View} from 'react-native';
import type {SURVEY_COMPLETE_SCREEN, SURVEY_QUESTION_SCREEN, SURVEY_START_SCREEN} from '../ids';
import type {Survey} from '../server';
import {isAnswered, isInput, selectSurveyById} from '../state';
import {Surveys} from '../surveys';
import {t} from '../texts';
import {InputQuestionView} from './input-question-view';
import {SurveyScreenWrapper} from './survey-screen-wrapper';
import {YesNoQuestionView} from './yes-no-question-view';

export {t} from '../texts';

const PICTURE_SIZE = 180;
const MAX_QUESTION_PICTURE_SIZE = 200;
/** A smaller picture would look like a mistake. */
const MIN_QUESTION_PICTURE_SIZE = 80;
/** Height in points of a question's text, answers and buttons, with letters of the usual size. */
const QUESTION_HEIGHT = 470;

/**
 * Returns the survey. Closes the screen if the survey has ended, because the browser's "forward" button can
 * open it again.
 */
const useSurvey = (uuid: string): Survey | undefined => {
  const survey = selectSurveyById(useSignal(Surveys.shared.state).state, uuid);
  const isGone = survey === undefined;
  useEffect(() => {
    if (isGone) Surveys.shared.closeFlow();
  }, [isGone]);
  return survey;
};

type TextsProps = {readonly title: string; readonly description?: string | null | undefined};

const TitleAndDescription = ({title, description}: TextsProps) => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.texts}>
      <Typography.H3Bold accessibilityRole="header" style={styles.text}>
        {title}
      </Typography.H3Bold>
      {description ? <Typography.BodyL style={styles.description}>{description}</Typography.BodyL> : null}
    </View>
  );
};

/** A link to the terms for the use of the answers. */
const Terms = ({url}: {readonly url: string}) => {
  const {styles} = useStyles(stylesheet);
  return (
    <Typography.BodyS style={styles.terms}>
      {t('terms')}
      <Text style={styles.link}>
        <Link color="primary" onPress={() => Surveys.shared.openPage(url)} prefixTestID="SurveyTerms">
          {t('termsLink')}
        </Link>
      </Text>
    </Typography.BodyS>
  );
};

const openFirstQuestion = () => Surveys.shared.goTo(0);

export const SurveyStartScreen = ({route}: ScreenProps<ScreenParams<typeof SURVEY_START_SCREEN>>) => {
  const {styles} = useStyles(stylesheet);
  const survey = useSurvey(route.params.uuid);
  if (!survey) return null;
  const {title, description, questions} = survey;
  const terms = getPrivacyTermsLink();
  return (
    <SurveyScreenWrapper
      testID="SurveyStart"
      animateOnMount
      footer={
        <>
          {terms ? <Terms url={terms} /> : null}
          <ButtonDefault
            size="xl"
            title={t('start')}
            onPress={openFirstQuestion}
            prefixTestID="SurveyStart"
          />
          <ButtonText disableAlignSelf title={t('notNow')} onPress={Surveys.shared.closeFlow} />
        </>
      }
    >
      <View style={styles.picture}>
        <Illustration
          source={EIllustrations.IllustrationMRating}
          width={PICTURE_SIZE}
          height={PICTURE_SIZE}
        />
      </View>
      <TitleAndDescription
        title={title}
        description={description ?? t('questions', {count: questions.length})}
      />
    </SurveyScreenWrapper>
  );
};

export const QuestionScreen = ({route}: ScreenProps<ScreenParams<typeof SURVEY_QUESTION_SCREEN>>) => {
  const {styles} = useStyles(stylesheet);
  const {uuid, index} = route.params;
  const survey = useSurvey(uuid);
  const {answers} = useSignal(Surveys.shared.state).state.data;
  useUnsavedWarning(() => Object.values(answers).some(({value}) => value?.trim()));
  const {height} = useWindowDimensions();
  const question = survey?.questions[index];
  if (!survey || !question) return null;
  const isDone = isAnswered(question, answers[question.uuid]);
  const isLast = index === survey.questions.length - 1;
  const isTyped = question.answers.some(isInput);
  const picture = Math.min(MAX_QUESTION_PICTURE_SIZE, height - QUESTION_HEIGHT * getFontScale());
  const openNextQuestion = () => Surveys.shared.goTo(index + 1);
  return (
    <SurveyScreenWrapper
      testID="SurveyQuestion"
      footer={
        <>
          <ButtonDefault
            size="xl"
            title={t(isLast ? 'finish' : 'next')}
            isDisabled={!isDone}
            onPress={openNextQuestion}
            prefixTestID="SurveyNext"
          />
          <View style={styles.ends}>
            {index > 0 ? (
              <ButtonText disableAlignSelf title={t('back')} onPress={() => Surveys.shared.goTo(index - 1)} />
            ) : (
              <View />
            )}
            {question.isRequired === false && !isDone ? (
              <ButtonText disableAlignSelf title={t('skip')} onPress={openNextQuestion} />
            ) : null}
          </View>
        </>
      }
    >
      {/* No image if the customer types an answer, because the keyboard needs the space. */}
      {isTyped || picture < MIN_QUESTION_PICTURE_SIZE ? null : (
        <View style={styles.picture}>
          <Illustration source={EIllustrations.IllustrationMRating} width={picture} height={picture} />
        </View>
      )}
      <Typography.BodyS style={styles.number}>
        {t('number', {number: index + 1, count: survey.questions.length})}
      </Typography.BodyS>
      <TitleAndDescription title={question.title} description={question.description} />
      {isTyped ? (
        <InputQuestionView
          key={question.uuid}
          question={question}
          onChangeText={(answerUuid, value) => Surveys.shared.answer(question.uuid, {answerUuid, value})}
          onSubmit={() => isDone && openNextQuestion()}
        />
      ) : (
        <YesNoQuestionView
          question={question}
          onAnswerSelect={answerUuid => Surveys.shared.answer(question.uuid, {answerUuid})}
        />
      )}
    </SurveyScreenWrapper>
  );
};

type CompleteProps = ScreenProps<ScreenParams<typeof SURVEY_COMPLETE_SCREEN>>;

export const SurveyCompleteScreen = ({route: {key, params}}: CompleteProps) => {
  const {styles} = useStyles(stylesheet);
  const survey = selectSurveyById(useSignal(Surveys.shared.state).state, params.uuid);
  const id = survey?.id;
  // Complete the survey in whatever way the customer closes the screen.
  useEffect(
    () =>
      id === undefined ? undefined : runWhenRouteCloses(key, () => void Surveys.shared.completeSurvey(id)),
    [key, id],
  );
  return (
    <SurveyScreenWrapper
      testID="SurveyComplete"
      footer={
        <ButtonDefault
          size="xl"
          title={t('done')}
          onPress={Surveys.shared.closeFlow}
          prefixTestID="SurveyDone"
        />
      }
    >
      <View style={styles.picture}>
        <Illustration
          source={EIllustrations.IllustrationMSuccess}
          width={PICTURE_SIZE}
          height={PICTURE_SIZE}
        />
      </View>
      <TitleAndDescription title={t('thanks')} description={survey?.thanks ?? t('thanksDescription')} />
    </SurveyScreenWrapper>
  );
};

const stylesheet = createStyleSheet(({paddings, colors}) => ({
  picture: {alignItems: 'center'},
  texts: {gap: paddings.x4},
  text: {textAlign: 'center'},
  description: {textAlign: 'center', color: colors.text.textSecondary},
  terms: {textAlign: 'center', color: colors.text.textSecondary},
  link: {textDecorationLine: 'underline', textDecorationColor: colors.text.textPrimary},
  number: {textAlign: 'center', color: colors.text.textTertiary},
  ends: {flexDirection: 'row', justifyContent: 'space-between', minHeight: 40},
}));
