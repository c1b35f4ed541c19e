import type {BoundProps} from '@lmco/core-runtime/views';
import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {ModalContainer} from '@lmco/dsgn-sstm/views';
import {useScreenNameAnnounce} from '@lmco/fmodule-accessibility-utils/views';
import {ScrollView, View} from 'react-native';
import type {Msg} from '../messages';
import {msgs} from '../messages';
import type {State} from '../state';
import {selectIsRedesign, selectSplit} from '../state';
import {t} from '../texts';
import {connectView} from './connect-view';
import {RedesignJobsDefaultCard} from './redesign-cards';

export {t} from '../texts';

const select = (state: State) => ({jobs: selectSplit(state)[1], isRedesign: selectIsRedesign(state)});

const Jobs = ({state: {jobs, isRedesign}, dispatch}: BoundProps<ReturnType<typeof select>, Msg>) => {
  const {styles} = useStyles(stylesheet);
  const close = () => dispatch(msgs.closeBtnPressed());
  useScreenNameAnnounce(t('jobsModal.screenName'));
  return (
    <ModalContainer
      prefixTestID="JobsModal"
      onOverlayPress={close}
      modalHeader={{
        type: 'Header',
        title: t(isRedesign ? 'jobsModal.moreTitleRedesign' : 'jobsModal.moreTitle'),
        onClose: close,
        leaveLabel: t('jobsModal.closeBtn'),
      }}
    >
      <ScrollView contentContainerStyle={styles.list}>
        {jobs.map(({data}) => (
          <View key={data.code} style={styles.cell}>
            <RedesignJobsDefaultCard
              label={data.title}
              code={data.code}
              backgroundImage={data.iconV2Url || data.iconUrl}
              onPress={code => dispatch(msgs.openJob({code}))}
              prefixTestID={`JobsModal.${data.code}`}
            />
          </View>
        ))}
      </ScrollView>
    </ModalContainer>
  );
};

const Connected = connectView(Jobs, select);

export const JobsModal = () => <Connected />;

const stylesheet = createStyleSheet(({paddings}) => ({
  list: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    rowGap: paddings.x6,
    paddingHorizontal: paddings.x4,
    paddingBottom: paddings.x8,
  },
  cell: {flexDirection: 'row', width: '50%'},
}));
