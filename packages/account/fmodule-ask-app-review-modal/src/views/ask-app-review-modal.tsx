import type {BoundProps} from '@lmco/core-runtime/views';
import {connect} from '@lmco/core-runtime/views';
import {createStyleSheet, EIllustrations, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {ButtonDefault, ButtonText, Illustration, ModalContainer, Typography} from '@lmco/dsgn-sstm/views';
import {useEffect} from 'react';
import {View} from 'react-native';
import type {Msg} from '../messages';
import {makeCloseModal, makeModalViewed, makeReactionPressed} from '../messages';
import {moduleDefinition} from '../module';
import {askAppReviewModalStateSelector} from '../state';
import {t} from '../texts';

export {t} from '../texts';

const TEST_ID = 'AskAppReviewScreen';
const PICTURE_SIZE = 140;

type Props = BoundProps<ReturnType<typeof askAppReviewModalStateSelector>, Msg>;

const Question = ({state, dispatch}: Props) => {
  const {styles} = useStyles(stylesheet);
  useEffect(() => dispatch(makeModalViewed()), [dispatch]);
  const close = () => dispatch(makeCloseModal({isStopped: false}));
  return (
    <ModalContainer
      prefixTestID={TEST_ID}
      onOverlayPress={close}
      modalHeader={{type: 'BottomSheetHeader', swipeHandle: true, hasCloseButton: true, onClosePress: close}}
    >
      <View style={styles.content}>
        <Illustration
          source={EIllustrations.IllustrationMRating}
          width={PICTURE_SIZE}
          height={PICTURE_SIZE}
        />
        <View style={styles.texts}>
          <Typography.H3Bold accessibilityRole="header" style={styles.text}>
            {t('title')}
          </Typography.H3Bold>
          <Typography.BodyL style={styles.subtitle}>{t('subtitle')}</Typography.BodyL>
        </View>
        <View style={styles.reactions}>
          <View style={styles.reaction}>
            <ButtonDefault
              size="xl"
              buttonStyle="secondary"
              title={t('dislike')}
              icon={{name: IconNames.profileDislikeCompensated24, size: 'l', position: 'left'}}
              onPress={() => dispatch(makeReactionPressed('dislike'))}
              prefixTestID={`${TEST_ID}Dislike`}
            />
          </View>
          <View style={styles.reaction}>
            <ButtonDefault
              size="xl"
              title={t('like')}
              icon={{name: IconNames.profileLike24, size: 'l', position: 'left'}}
              onPress={() => dispatch(makeReactionPressed('like'))}
              prefixTestID={`${TEST_ID}Like`}
            />
          </View>
        </View>
        {state.isStopAskButtonVisible ? (
          <ButtonText
            disableAlignSelf
            title={t('stopAskReview')}
            onPress={() => dispatch(makeCloseModal({isStopped: true}))}
          />
        ) : null}
      </View>
    </ModalContainer>
  );
};

export const AskAppReviewModal = connect(moduleDefinition, Question, askAppReviewModalStateSelector);

const stylesheet = createStyleSheet(({paddings, colors}) => ({
  content: {alignItems: 'center', gap: paddings.x12, padding: paddings.x8, paddingTop: 0},
  texts: {gap: paddings.x4},
  text: {textAlign: 'center'},
  subtitle: {textAlign: 'center', color: colors.text.textSecondary},
  reactions: {flexDirection: 'row', gap: paddings.x4, alignSelf: 'stretch'},
  reaction: {flex: 1},
}));
