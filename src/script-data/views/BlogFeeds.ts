import { APP_COLOR } from '../../foundation/looks/colors';
import { OUTSIDE_PAGES } from '../../foundation/settings';
import { bound, button, go, image, label, node, picture, view } from '../vocabulary';

const { GREY } = APP_COLOR.KIVOTER;

const BLOG_ID = 'kivo-test';

const HEADLINES = [
  '키보를 처음 타는 날',
  '헬멧을 쓰는 가장 쉬운 방법',
  '좋은 주차 자리 찾기',
  '비 오는 날의 안전 운행',
  '환승 혜택 알아보기',
  '우리 동네 새 서비스 지역',
  '에코 포인트 모으기',
  '안전모드로 천천히',
];

const feed = (index: number) => ({
  thumbnail: picture(`/blog/${index + 1}.png?type=w800`),
  title: HEADLINES[index],
  url: `${OUTSIDE_PAGES.blog}/post?blogId=${BLOG_ID}&logNo=${index + 1}&navType=by`,
  marginRight: index % 2 === 0 ? 16 : 0,
});

const BlogFeedDatas = {
  scriptTemplateKey: 'BlogFeeds',
  showAllProps: {
    Screen: 'ShowWebpageViewer',
    title: 'NO.1 공유킥보드 키보',
    url: `${OUTSIDE_PAGES.blog}/posts?blogId=${BLOG_ID}`,
  },
  allFeedPages: [0, 2, 4, 6].map((first) => [feed(first), feed(first + 1)]),
};

/** News of the service, two beside each other. No built-in list shows them. */
export const BlogFeeds = {
  ...node(
    'DynamicComponentView',
    {},
    {
      key: 'BlogFeeds',
      props: {
        datas: BlogFeedDatas,
        scripts: [
          view({ marginTop: 24, marginBottom: 16 }, [
            view({ flexDirection: 'row', justifyContent: 'space-between', alignItems: 'center' }, [
              label('키보 소식', { color: GREY[1200], fontSize: 18, fontWeight: '700' }),
              button(
                { props: { text: '더보기 > ', textStyle: { color: GREY[800] } } },
                go('ShowWebpageViewer', bound('showAllProps')),
              ),
            ]),
            node(
              'PagingViewer',
              {},
              {
                props: {
                  pageInset: 8,
                  hideIndicator: false,
                  activeDotRatio: 2,
                  indicatorColor: GREY[800],
                  indicatorHeight: 16,
                  indicatorBoxStyle: { marginTop: 20 },
                },
              },
              { DATA_FROM_KEY: 'allFeedPages', SCRIPT_FROM_KEY: 'BlogFeeds^FeedPages' },
            ),
          ]),
        ],
      },
    },
  ),
  subScripts: {
    FeedPages: view(
      { flexDirection: 'row', justifyContent: 'space-between' },
      { SCRIPT_FROM_KEY: 'BlogFeeds^FeedPage' },
    ),
    FeedPage: button(
      {
        style: { flex: 1, height: 120, marginRight: bound('marginRight') },
        shadow: {},
        props: { buttonStyle: { borderRadius: 8 } },
      },
      go('ShowWebpageViewer', { title: bound('title'), url: bound('url') }),
      [image({ uri: bound('thumbnail') }, { width: '100%', height: '100%' }, { resizeMode: 'cover' })],
    ),
  },
};
