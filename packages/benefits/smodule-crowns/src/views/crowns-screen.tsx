import {createStyleSheet, EIllustrations, useStyles} from '@lmco/dsgn-sstm';
import {ChipTabs, ListEmpty, ScreenWithHeader} from '@lmco/dsgn-sstm/views';
import {useScreenNameAnnounce} from '@lmco/fmodule-accessibility-utils/views';
import {useEffect, useRef, useState} from 'react';
import {ScrollView, View} from 'react-native';
import {getFirstPage} from '../first-page';
import type {CrownsMonth} from '../server';
import {t} from '../texts';
import {CrownScreenOnboarding} from './crown-screen-onboarding';
import {MonthPage} from './month-page';
import {MonthsSkeleton} from './months-skeleton';
import {useCrownsModule} from './use-crowns';

export {t} from '../texts';

type MonthsProps = {readonly months: readonly CrownsMonth[]; readonly onPageChange: () => void};

const MonthPages = ({months, onPageChange}: MonthsProps) => {
  const {styles} = useStyles(stylesheet);
  const pages = useRef<ScrollView>(null);
  const [width, setWidth] = useState(0);
  const [page, setPage] = useState(() => getFirstPage(months));
  const place = useRef(page);
  place.current = page;
  // Keeps the current page when the window size changes.
  useEffect(() => {
    if (width > 0) pages.current?.scrollTo({x: place.current * width, animated: false});
  }, [width]);
  const turnTo = (index: number) => {
    setPage(index);
    pages.current?.scrollTo({x: index * width, animated: true});
  };
  return (
    <>
      <View style={styles.tabs}>
        <ChipTabs
          items={months.map(({modalTitle}) => ({text: modalTitle}))}
          selectedIndex={page}
          onChange={turnTo}
          prefixTestID="CrownsMonth"
        />
      </View>
      <View style={styles.pages} onLayout={({nativeEvent}) => setWidth(nativeEvent.layout.width)}>
        {width > 0 ? (
          <ScrollView
            ref={pages}
            horizontal
            pagingEnabled
            showsHorizontalScrollIndicator={false}
            scrollEventThrottle={16}
            onScroll={({nativeEvent}) => {
              const reached = nativeEvent.contentOffset.x / width;
              if (Math.abs(reached - Math.round(reached)) > 0.02 || Math.round(reached) === page) return;
              setPage(Math.round(reached));
              onPageChange();
            }}
          >
            {months.map(month => (
              <MonthPage key={month.modalTitle} month={month} width={width} />
            ))}
          </ScrollView>
        ) : null}
      </View>
    </>
  );
};

/** The screen with the rewards of each month. */
export const CrownsScreen = () => {
  const {state, isModalVisible, module} = useCrownsModule();
  useScreenNameAnnounce(t('accessibility.screenName'));
  useEffect(() => module.screenShown(), [module]);
  const renderBody = () => {
    if (state.type === 'loading') return <MonthsSkeleton />;
    if (state.type !== 'loaded')
      return (
        <ListEmpty
          emptyImage={EIllustrations.IllustrationRedesignZeroScreen404}
          title={t('failed')}
          buttonText={t('retry')}
          onPress={module.load}
        />
      );
    const {history} = state.data;
    if (history.length === 0)
      return (
        <ListEmpty
          emptyImage={EIllustrations.IllustrationRedesignZeroScreenEmpty}
          title={t('empty')}
          description={t('emptyHint')}
          buttonText={t('goShopping')}
          onPress={module.goShopping}
        />
      );
    const hasMore = getFirstPage(history) < history.length - 1;
    return (
      <>
        <MonthPages months={history} onPageChange={module.closeOnboarding} />
        <CrownScreenOnboarding isVisible={isModalVisible && hasMore} onClose={module.closeOnboarding} />
      </>
    );
  };
  return (
    <ScreenWithHeader
      title={t('title')}
      onBack={module.goBack}
      leaveLabel={t('accessibility.backBtn')}
      testID="CrownsScreen"
    >
      {renderBody()}
    </ScreenWithHeader>
  );
};

const stylesheet = createStyleSheet(({paddings}) => ({
  tabs: {flexDirection: 'row', paddingVertical: paddings.x4},
  pages: {flex: 1},
}));
