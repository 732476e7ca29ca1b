import type { Translated } from './words';

/** What the service's web pages say, by its English text. */
export const PAGE_WORDS = {
  // Guides
  'Service Guide': ['이용 안내', 'คู่มือการใช้งาน'],
  'From the map to the receipt': ['지도에서 영수증까지', 'จากแผนที่ถึงใบเสร็จ'],
  'Four steps, and you are on your way.': ['네 단계면 바로 탈 수 있어요.', 'เพียงสี่ขั้นตอนก็ออกเดินทางได้'],
  '1. Find': ['1. 찾기', '1. ค้นหา'],
  'Open the map and choose a vehicle near you.': ['지도를 열고 가까운 키보를 골라 주세요.', 'เปิดแผนที่แล้วเลือกรถที่อยู่ใกล้คุณ'],
  '2. Scan': ['2. 스캔하기', '2. สแกน'],
  'Scan the QR code on the handlebar, or type its six digits.': [
    '핸들의 QR 코드를 스캔하거나 여섯 자리 번호를 입력해 주세요.',
    'สแกน QR ที่แฮนด์ หรือพิมพ์หมายเลขหกหลัก',
  ],
  '3. Ride': ['3. 타기', '3. ขับขี่'],
  'Put on the helmet, push off with your foot, then press the accelerator.': [
    '헬멧을 쓰고, 발로 민 다음 가속 레버를 눌러 주세요.',
    'สวมหมวกกันน็อก ใช้เท้าดันออกตัว แล้วกดคันเร่ง',
  ],
  '4. Park': ['4. 주차하기', '4. จอดรถ'],
  'Leave room for others, press “End” and take a photo. The receipt comes at once.': [
    '다른 사람이 지나갈 자리를 남기고, ‘반납하기’를 누른 뒤 사진을 찍어 주세요. 영수증이 바로 나와요.',
    'เว้นทางให้ผู้อื่น กด “คืนรถ” แล้วถ่ายรูป ใบเสร็จจะแสดงทันที',
  ],
  'Good to know': ['알아 두면 좋아요', 'เรื่องน่ารู้'],
  More: ['더 보기', 'เพิ่มเติม'],
  'How to ride': ['이용방법', 'วิธีขับขี่'],
  'Safety guide': ['안전수칙', 'คำแนะนำด้านความปลอดภัย'],
  Vehicles: ['키보 소개', 'รุ่นรถ'],
  'Transfer benefit': ['환승 혜택', 'สิทธิประโยชน์เมื่อต่อรถ'],
  'Your first ride': ['처음 타는 날', 'การขับขี่ครั้งแรกของคุณ'],
  'Put on the helmet': ['헬멧 쓰기', 'สวมหมวกกันน็อก'],
  'It hangs on the vehicle. Hang it back after the ride.': [
    '키보에 걸려 있어요. 다 타면 다시 걸어 주세요.',
    'หมวกแขวนอยู่กับรถ ใช้เสร็จแล้วกรุณาแขวนคืน',
  ],
  'Push off': ['출발하기', 'ออกตัว'],
  'Push two or three times with your foot, then press the accelerator. On an e-bike you just pedal.': [
    '발로 두세 번 민 뒤 가속 레버를 눌러 주세요. 전기자전거는 페달만 밟으면 돼요.',
    'ใช้เท้าดันสองสามครั้งแล้วกดคันเร่ง ถ้าเป็นจักรยานไฟฟ้าให้ปั่นได้เลย',
  ],
  'Try the brake': ['브레이크 확인하기', 'ลองเบรก'],
  'Squeeze it once before you join the traffic.': ['도로에 나가기 전에 한 번 잡아 보세요.', 'ลองบีบหนึ่งครั้งก่อนเข้าสู่ถนน'],
  Park: ['주차하기', 'จอดรถ'],
  'Choose a place where others can pass, such as beside a bicycle rack.': [
    '자전거 거치대 옆처럼 다른 사람이 지나갈 수 있는 곳을 골라 주세요.',
    'เลือกที่ที่ผู้อื่นผ่านได้ เช่น ข้างที่จอดจักรยาน',
  ],
  'Take the photo': ['사진 찍기', 'ถ่ายรูป'],
  'It shows that you parked properly.': ['잘 주차했다는 증거가 돼요.', 'ใช้เป็นหลักฐานว่าคุณจอดเรียบร้อย'],
  'Get there safely': ['안전하게 도착해요', 'ถึงที่หมายอย่างปลอดภัย'],
  'Wear a helmet, also on short rides.': ['짧은 거리도 헬멧을 써 주세요.', 'สวมหมวกกันน็อกเสมอ แม้ระยะทางสั้น'],
  'Use bicycle lanes or the right edge of the road.': [
    '자전거도로나 차도 오른쪽 가장자리로 달려 주세요.',
    'ใช้ทางจักรยานหรือชิดขอบถนน',
  ],
  'Keep both hands on the handlebar and your phone in your pocket.': [
    '두 손은 핸들에, 휴대폰은 주머니에 넣어 주세요.',
    'จับแฮนด์ทั้งสองมือและเก็บโทรศัพท์ไว้ในกระเป๋า',
  ],
  'Slow down in the rain and before crossings.': [
    '비가 오거나 횡단보도 앞에서는 속도를 줄여 주세요.',
    'ชะลอความเร็วเมื่อฝนตกและก่อนถึงทางข้าม',
  ],
  Never: ['절대 안 돼요', 'ห้ามเด็ดขาด'],
  'Ride after drinking.': ['음주 후 탑승', 'ขับขี่หลังดื่มแอลกอฮอล์'],
  'Ride with two people on one vehicle.': ['한 대에 둘이 타기', 'ซ้อนสองคนบนรถคันเดียว'],
  'Ride on sidewalks.': ['인도에서 달리기', 'ขับขี่บนทางเท้า'],
  'These are good places.': ['이런 곳이 좋아요.', 'จุดเหล่านี้เหมาะสำหรับจอด'],
  'Beside a bicycle rack': ['자전거 거치대 옆', 'ข้างที่จอดจักรยาน'],
  'Along a wall where nobody has to walk around it': ['통행에 방해되지 않는 벽 옆', 'ข้างกำแพงที่ไม่กีดขวางทางเดิน'],
  'Along the fence between sidewalk and road': ['차도와 인도 사이 울타리 옆', 'ตามแนวรั้วระหว่างถนนกับทางเท้า'],
  'Between trees and benches': ['가로수와 벤치가 있는 구역', 'บริเวณม้านั่งและต้นไม้'],
  'Not here': ['이런 곳은 피해 주세요', 'กรุณาอย่าจอดที่นี่'],
  'At crossings, bus stops and station exits': ['횡단보도, 버스 정류장, 역 출입구', 'ทางข้าม ป้ายรถเมล์ และทางออกสถานี'],
  'In front of driveways and shops': ['차량 진출입로와 가게 앞', 'หน้าทางเข้าออกรถและหน้าร้านค้า'],
  'On tactile paving and wheelchair ramps': ['점자블록과 휠체어 경사로', 'บนทางเดินสำหรับผู้พิการทางสายตาและทางลาดรถเข็น'],
  'The colors of the map': ['지도 색깔 안내', 'สีบนแผนที่'],
  Light: ['밝은 지역', 'สีอ่อน'],
  Red: ['붉은 지역', 'สีแดง'],
  Dark: ['어두운 지역', 'สีเข้ม'],
  'Two ways to ride': ['두 가지 키보', 'รถสองแบบให้เลือก'],
  'E-scooter': ['전동킥보드', 'สกู๊ตเตอร์ไฟฟ้า'],
  "For short ways through town. You need a driver's license.": [
    '가까운 거리를 갈 때 좋아요. 운전면허가 필요해요.',
    'เหมาะกับระยะทางสั้นในเมือง ต้องมีใบขับขี่',
  ],
  'E-bike': ['전기자전거', 'จักรยานไฟฟ้า'],
  'Helps you pedal, also uphill. You can ride it without a license.': [
    '오르막에서도 편하게 밟을 수 있어요. 면허 없이 탈 수 있어요.',
    'ช่วยให้ปั่นสบายแม้ทางขึ้นเนิน ไม่ต้องมีใบขับขี่',
  ],
  'The map shows how far each vehicle can still go.': [
    '키보마다 얼마나 더 갈 수 있는지 지도에서 볼 수 있어요.',
    'แผนที่แสดงว่ารถแต่ละคันยังไปได้อีกไกลแค่ไหน',
  ],
  'You pay for what you ride': ['탄 만큼만 내요', 'จ่ายตามที่ใช้จริง'],
  'Choose time or distance before you start.': [
    '탑승 전에 시간이나 거리 기준을 골라 주세요.',
    'เลือกคิดตามเวลาหรือระยะทางก่อนเริ่มขับขี่',
  ],
  'Or distance fare': ['또는 거리우선 요금', 'หรือค่าบริการตามระยะทาง'],
  'Only if you need it': ['필요할 때만 내는 비용', 'เฉพาะเมื่อใช้'],
  'Kivo Care, Standard plan': ['키보케어 일반 플랜', 'Kivo Care แผนมาตรฐาน'],
  'Return outside the service area': ['서비스 지역 밖에 반납', 'คืนรถนอกพื้นที่ให้บริการ'],
  'A ride of ten minutes costs %s by time.': ['시간 요금으로 10분을 타면 %s이에요.', 'ขับขี่ 10 นาทีแบบคิดตามเวลา ราคา %s'],
  'The more you ride, the less you pay': ['탈수록 혜택이 커져요', 'ยิ่งขับขี่ ยิ่งประหยัด'],
  'Every ride earns eco points, and points raise your level.': [
    '탈 때마다 에코포인트가 쌓이고, 포인트가 모이면 등급이 올라요.',
    'ทุกการขับขี่ได้คะแนนอีโค และคะแนนช่วยเลื่อนระดับ',
  ],
  'Where everybody starts': ['누구나 여기서 시작해요', 'ระดับเริ่มต้นของทุกคน'],
  'From %s points: %s': ['%s점부터 %s', 'ตั้งแต่ %s คะแนน: %s'],
  'You can see your points and your level on the home screen.': [
    '내 포인트와 등급은 홈 화면에서 볼 수 있어요.',
    'ดูคะแนนและระดับของคุณได้ที่หน้าหลัก',
  ],
  'Change vehicles, and the next unlock is free': ['갈아타면 다음 잠금해제가 무료예요', 'ต่อรถแล้วปลดล็อกครั้งถัดไปฟรี'],
  'Return your vehicle as usual.': ['평소처럼 반납해 주세요.', 'คืนรถตามปกติ'],
  'Start the next ride before the time on the home screen runs out.': [
    '홈 화면에 보이는 시간이 끝나기 전에 다시 타 주세요.',
    'เริ่มขับขี่คันถัดไปก่อนเวลาบนหน้าหลักจะหมด',
  ],
  'The benefit is applied automatically.': ['혜택은 자동으로 적용돼요.', 'ระบบใช้สิทธิให้อัตโนมัติ'],
  'Stop for a coffee and keep your vehicle': ['커피 한잔하는 동안 잠시 잠가 두세요', 'แวะซื้อกาแฟโดยไม่ต้องคืนรถ'],
  'Press “Lock” on the riding screen. Nobody else can take the vehicle.': [
    '이용 화면에서 ‘일시잠금’을 눌러 주세요. 다른 분이 탈 수 없어요.',
    'กด “ล็อกชั่วคราว” บนหน้าจอขับขี่ ผู้อื่นจะใช้รถคันนี้ไม่ได้',
  ],
  'Press it again to ride on.': ['다시 누르면 이어서 탈 수 있어요.', 'กดอีกครั้งเพื่อขับขี่ต่อ'],
  'Please park properly for a short stop, too.': [
    '잠깐 세울 때도 바르게 주차해 주세요.',
    'แม้จอดเพียงครู่เดียว กรุณาจอดให้เรียบร้อย',
  ],
  'Take it easy at first': ['처음에는 천천히 타요', 'เริ่มต้นช้า ๆ อย่างมั่นใจ'],
  'Good for your first rides, for rain and for crowded streets.': [
    '처음 탈 때, 비 올 때, 사람이 많은 길에서 좋아요.',
    'เหมาะกับการขับขี่ครั้งแรก ๆ วันฝนตก และถนนที่มีคนมาก',
  ],
  'Ride with peace of mind': ['안심하고 타세요', 'ขับขี่อย่างอุ่นใจ'],
  'What is covered': ['보장 내용', 'สิ่งที่คุ้มครอง'],
  'Injuries to you and others, with every plan': ['본인과 상대방의 부상 (모든 플랜)', 'การบาดเจ็บของคุณและผู้อื่น ทุกแผน'],
  'Damage to the vehicle, with the Standard plan': ['키보 파손 (일반 플랜)', 'ความเสียหายของรถ เฉพาะแผนมาตรฐาน'],
  'Rides against the law, such as after drinking or with two people, are not covered.': [
    '음주운전이나 2인 탑승처럼 법을 어긴 탑승은 보장되지 않아요.',
    'ไม่คุ้มครองการขับขี่ที่ผิดกฎหมาย เช่น เมาแล้วขับหรือซ้อนสองคน',
  ],
  'Rules that keep everybody moving': ['모두가 편하게 타기 위한 약속', 'ข้อตกลงเพื่อให้\nทุกคนเดินทางสะดวก'],
  "An e-scooter may be ridden from the age of 16 and with a driver's license.": [
    '전동킥보드는 만 16세부터 운전면허가 있어야 탈 수 있어요.',
    'ผู้ขับขี่สกู๊ตเตอร์ไฟฟ้าต้องมีอายุ 16 ปีขึ้นไปและมีใบขับขี่',
  ],
  'Your account is for you alone. Please do not unlock vehicles for others.': [
    '계정은 본인만 쓸 수 있어요. 다른 사람을 위해 대여하지 마세요.',
    'บัญชีนี้ใช้ได้เฉพาะคุณ กรุณาอย่าปลดล็อกรถให้ผู้อื่น',
  ],
  'If you park badly, you pay the fine and the towing.': [
    '잘못 주차하면 과태료와 견인 비용을 내야 해요.',
    'หากจอดผิดที่ คุณต้องชำระค่าปรับและค่าลากรถ',
  ],
  'Please report damage before you start, so that nobody thinks it was you.': [
    '타기 전에 파손을 발견하면 신고해 주세요. 그래야 오해가 없어요.',
    'หากพบความเสียหายก่อนเริ่มขับขี่ กรุณาแจ้งเรา เพื่อไม่ให้เข้าใจผิดว่าเป็นคุณ',
  ],
  'Good for busy streets with many red lights.': ['신호가 많고 막히는 길에서 좋아요.', 'เหมาะกับถนนที่รถติดและมีไฟแดงมาก'],
  'Park so that nobody has to tow it': ['견인되지 않게 주차해요', 'จอดให้ถูกที่ รถจะไม่ถูกลาก'],
  'Vehicles are towed away here': ['이곳에 세우면 견인돼요', 'รถที่จอดที่นี่จะถูกลาก'],

  // Questions
  'Scan the QR code on the handlebar or type its six digits, then press “Start Ride”.': [
    '핸들의 QR 코드를 스캔하거나 여섯 자리 번호를 입력한 뒤 ‘탑승하기’를 눌러 주세요.',
    'สแกน QR ที่แฮนด์หรือพิมพ์หมายเลขหกหลัก แล้วกด “เริ่มขับขี่”',
  ],
  'Park, press “End” and take a photo of the whole vehicle. Once you see the receipt, the ride is over.': [
    '주차한 뒤 ‘반납하기’를 누르고 키보 전체가 보이게 찍어 주세요. 영수증이 나오면 반납이 끝난 거예요.',
    'จอดรถ กด “คืนรถ” แล้วถ่ายรูปให้เห็นรถทั้งคัน เมื่อเห็นใบเสร็จแสดงว่าคืนรถเรียบร้อย',
  ],
  'In the light areas of the map, where others can pass. The parking guide shows good places.': [
    '지도의 밝은 지역에서 통행에 방해되지 않는 곳에 주차해 주세요. 좋은 자리는 주차방법에서 볼 수 있어요.',
    'จอดในพื้นที่สีอ่อนบนแผนที่โดยไม่กีดขวางผู้อื่น ดูจุดที่เหมาะได้ในวิธีจอดรถ',
  ],
  'Usually the card has expired or reached its limit. Choose another payment method in “My Info” and pay your balance.':
    [
      '카드 유효기간이 지났거나 한도를 넘은 경우가 많아요. ‘내 정보’에서 다른 결제수단을 고르고 미납금을 결제해 주세요.',
      'ส่วนใหญ่เกิดจากบัตรหมดอายุหรือเต็มวงเงิน เลือกวิธีชำระเงินอื่นใน “ข้อมูลของฉัน” แล้วชำระยอดค้าง',
    ],
  'Choose it before you start or on the riding screen. It comes off the fare at the end.': [
    '탑승 전이나 이용 화면에서 골라 주세요. 반납할 때 요금에서 빠져요.',
    'เลือกก่อนเริ่มขับขี่หรือบนหน้าจอขับขี่ ส่วนลดจะหักจากค่าบริการเมื่อคืนรถ',
  ],

  // Customer centre
  'How can we help?': ['무엇을 도와드릴까요?', 'ให้เราช่วยอะไรได้บ้าง'],
  Report: ['신고하기', 'แจ้งปัญหา'],
  'A broken vehicle': ['키보 고장', 'รถเสีย'],
  'A problem with a ride or a return': ['대여·반납 문제', 'ปัญหาการขับขี่หรือคืนรถ'],
  'Illegal parking': ['불법 주차', 'จอดผิดกฎ'],
  'Your reports and our answers': ['신고 내역과 답변', 'ประวัติการแจ้งและคำตอบ'],
  'Vehicles and rides': ['고장·대여·반납', 'รถและการขับขี่'],
  Parking: ['주차', 'การจอดรถ'],
  'Log in to make a report': ['로그인하고 신고하기', 'เข้าสู่ระบบเพื่อแจ้งปัญหา'],
  'Talk to us': ['문의하기', 'ติดต่อเรา'],
  'Call %s': ['전화 %s', 'โทร %s'],
  'Write to us': ['이메일로 문의하기', 'ติดต่อทางอีเมล'],
  'Hello, this is Kivo. What can we do for you?': [
    '안녕하세요, 키보예요. 무엇을 도와드릴까요?',
    'สวัสดี นี่คือ Kivo มีอะไรให้เราช่วยไหม',
  ],
  'Thank you. Somebody from our team will read this and answer you here.': [
    '감사합니다. 담당자가 확인하고 여기로 답변해 드릴게요.',
    'ขอบคุณ ทีมงานจะอ่านและตอบคุณที่นี่',
  ],
  'Your message': ['메시지를 입력해 주세요', 'ข้อความของคุณ'],
  Send: ['보내기', 'ส่ง'],
  'What is it about?': ['어떤 내용인가요?', 'ต้องการติดต่อเรื่องอะไร'],
  'We answer by email.': ['이메일로 답변해 드려요.', 'เราจะตอบทางอีเมล'],
  'Thank you for your message': ['문의해 주셔서 감사합니다', 'ขอบคุณสำหรับข้อความ'],
  'We will read it soon and answer by email.': ['곧 확인하고 이메일로 답변해 드릴게요.', 'เราจะอ่านและตอบทางอีเมลโดยเร็ว'],
  'How was your ride?': ['이번 탑승은 어떠셨나요?', 'การขับขี่เป็นอย่างไรบ้าง'],
  'Very good': ['아주 좋아요', 'ดีมาก'],
  Good: ['좋아요', 'ดี'],
  'So-so': ['보통이에요', 'พอใช้'],
  Bad: ['별로예요', 'ไม่ดี'],
  'What could be better?': ['아쉬운 점이 있었나요?', 'มีอะไรที่ควรปรับปรุงไหม'],
  'Your answer helps us to make Kivo better.': [
    '보내 주신 의견으로 더 좋은 키보를 만들게요.',
    'คำตอบของคุณช่วยให้ Kivo ดีขึ้น',
  ],
  'Here your phone gets the newest Kivo.': [
    '휴대폰에서 최신 키보를 받는 곳이에요.',
    'โทรศัพท์ของคุณจะรับ Kivo เวอร์ชันล่าสุดได้ที่นี่',
  ],

  // Discounts and invitations
  Discounts: ['할인혜택', 'ส่วนลด'],
  'Ride for less': ['더 알뜰하게 타세요', 'ขับขี่ในราคาคุ้มกว่า'],
  'Discounts that you can use today.': ['지금 받을 수 있는 혜택이에요.', 'ส่วนลดที่ใช้ได้วันนี้'],
  Students: ['대학생 할인', 'นักศึกษา'],
  'Welfare fares': ['복지고객 요금제', 'ค่าบริการสำหรับผู้รับสวัสดิการ'],
  'For riders with a welfare card': ['복지카드가 있는 분을 위한 요금이에요', 'สำหรับผู้ที่มีบัตรสวัสดิการ'],
  'More ways to save': ['이런 혜택도 있어요', 'วิธีประหยัดอื่น ๆ'],
  Coupons: ['쿠폰', 'คูปอง'],
  Booster: ['키보 부스터', 'บูสเตอร์'],
  'Getting around, for everybody': ['모두가 편하게 이동할 수 있도록', 'เพื่อให้ทุกคนเดินทางได้สะดวก'],
  'With a welfare card you pay less for every ride.': [
    '복지카드가 있으면 탈 때마다 할인받을 수 있어요.',
    'ผู้ที่มีบัตรสวัสดิการได้รับส่วนลดทุกครั้ง',
  ],
  'Send a photo of your card to our customer center by chat.': [
    '고객센터 채팅으로 복지카드 사진을 보내 주세요.',
    'ส่งรูปบัตรให้ศูนย์บริการลูกค้าทางแชท',
  ],
  'We check it within two working days.': ['영업일 기준 2일 안에 확인해 드려요.', 'เราตรวจสอบภายในสองวันทำการ'],
  'From then on the discount is applied to every ride.': [
    '그다음부터는 탈 때마다 할인이 적용돼요.',
    'หลังจากนั้นจะได้รับส่วนลดทุกครั้งที่ขับขี่',
  ],
  'Your invitation': ['내 초대 링크', 'ลิงก์คำเชิญของคุณ'],
  'Copy the link': ['초대 링크 복사하기', 'คัดลอกลิงก์'],
  'Copied. Now send it to your friend.': ['복사했어요. 친구에게 보내 주세요.', 'คัดลอกแล้ว ส่งให้เพื่อนได้เลย'],
  'How it works': ['이렇게 초대해요', 'ขั้นตอน'],
  'Send the link to a friend who does not ride with us yet.': [
    '아직 키보를 타지 않는 친구에게 링크를 보내 주세요.',
    'ส่งลิงก์ให้เพื่อนที่ยังไม่เคยใช้ Kivo',
  ],
  'Your friend signs up with it.': ['친구가 링크로 가입해요.', 'เพื่อนสมัครผ่านลิงก์'],
  'Both of you find the credit in “My Info”.': [
    '받은 크레딧은 각자 ‘내 정보’에서 볼 수 있어요.',
    'ทั้งสองคนดูเครดิตได้ใน “ข้อมูลของฉัน”',
  ],
  'A friend invites you to Kivo': ['친구가 키보로 초대했어요', 'เพื่อนชวนคุณมาใช้ Kivo'],
  'Sign up in the app and get %s for your first rides.': [
    '앱에서 가입하면 %s를 드려요.',
    'สมัครในแอปแล้วรับ %s สำหรับการขับขี่ครั้งแรก',
  ],
  'Open this link on a phone with the Kivo app.': [
    '키보 앱이 설치된 휴대폰에서 이 링크를 열어 주세요.',
    'เปิดลิงก์นี้บนโทรศัพท์ที่มีแอป Kivo',
  ],
  'This page is no longer available.': ['더 이상 볼 수 없는 페이지예요.', 'หน้านี้ไม่มีแล้ว'],
  'The event or offer has ended.': ['이벤트나 혜택이 종료됐어요.', 'กิจกรรมหรือข้อเสนอสิ้นสุดแล้ว'],

  // Notices
  'Every Kivo comes with a helmet. This week we are cleaning all of them and replacing the old ones.': [
    '키보마다 헬멧이 걸려 있어요. 이번 주에는 모든 헬멧을 깨끗이 닦고, 오래된 헬멧은 새것으로 바꿔요.',
    'รถทุกคันมีหมวกกันน็อก สัปดาห์นี้เราทำความสะอาดทุกใบและเปลี่ยนใบเก่า',
  ],
  'Take it off its hook before you unlock.': [
    '대여하기 전에 고리에서 헬멧을 빼 주세요.',
    'หยิบหมวกออกจากที่แขวนก่อนปลดล็อก',
  ],
  'Fasten the strap under your chin.': ['턱 아래에서 끈을 채워 주세요.', 'รัดสายใต้คาง'],
  'Hang it back when you park.': ['주차할 때 다시 걸어 주세요.', 'แขวนคืนเมื่อจอดรถ'],
  'Half a meter makes all the difference to somebody with a stroller, a wheelchair or a white cane.': [
    '유아차나 휠체어, 흰 지팡이를 쓰는 분에게는 50cm의 여유가 큰 차이를 만들어요.',
    'พื้นที่เพียงครึ่งเมตรมีความหมายมากสำหรับผู้ใช้รถเข็นเด็ก วีลแชร์ หรือไม้เท้าขาว',
  ],
  'Leave sidewalks, crossings and bus stops free.': [
    '인도, 횡단보도, 버스 정류장은 비워 주세요.',
    'เว้นทางเท้า ทางข้าม และป้ายรถเมล์ให้โล่ง',
  ],
  'Use the blue parking spots on the map where there are any.': [
    '지도에 파란 주차구역이 있으면 그곳에 세워 주세요.',
    'หากบนแผนที่มีจุดจอดสีฟ้า กรุณาใช้จุดนั้น',
  ],
  'There are six new spots around the station. The map shows each of them with a photo.': [
    '역 주변에 주차구역 여섯 곳이 새로 생겼어요. 지도에서 사진과 함께 볼 수 있어요.',
    'มีจุดจอดใหม่หกจุดรอบสถานี ดูรูปแต่ละจุดได้บนแผนที่',
  ],
  'You can ride every day of the holidays, day and night.': [
    '연휴에도 매일 밤낮으로 탈 수 있어요.',
    'ขับขี่ได้ทุกวันตลอดช่วงวันหยุด ทั้งกลางวันและกลางคืน',
  ],
  'Our phone line is closed on public holidays. The chat is open as usual.': [
    '공휴일에는 전화 상담을 쉬어요. 채팅 상담은 평소처럼 이용할 수 있어요.',
    'งดให้บริการทางโทรศัพท์ในวันหยุดราชการ แชทเปิดตามปกติ',
  ],
  'Now you can see at a glance where you can end your ride and how far each vehicle can go.': [
    '어디에 반납할 수 있는지, 키보마다 얼마나 갈 수 있는지 한눈에 볼 수 있어요.',
    'ตอนนี้เห็นได้ทันทีว่าคืนรถได้ที่ไหนและรถแต่ละคันไปได้ไกลแค่ไหน',
  ],

  // Terms
  'Your rental': ['대여', 'การเช่าของคุณ'],
  'You rent a vehicle from Kivo from the moment you unlock it until you return it.': [
    '잠금을 해제한 순간부터 반납할 때까지 키보를 대여하게 돼요.',
    'คุณเช่ารถจาก Kivo ตั้งแต่ปลดล็อกจนถึงคืนรถ',
  ],
  Damage: ['파손', 'ความเสียหาย'],
  'Please report damage at once. You pay for what you break on purpose or against the rules.': [
    '파손은 바로 신고해 주세요. 일부러 또는 규정을 어겨 망가뜨린 것은 비용을 부담해야 해요.',
    'กรุณาแจ้งความเสียหายทันที หากเกิดจากความจงใจหรือการฝ่าฝืนกฎ คุณต้องรับผิดชอบค่าใช้จ่าย',
  ],
  'End of the contract': ['계약 종료', 'การสิ้นสุดสัญญา'],
  'You can delete your account in the settings at any time, once your balance is paid.': [
    '미납금이 없으면 언제든지 설정에서 탈퇴할 수 있어요.',
    'ลบบัญชีได้ทุกเมื่อในการตั้งค่า เมื่อไม่มียอดค้างชำระ',
  ],
  'Privacy Policy': ['개인정보 처리방침', 'นโยบายความเป็นส่วนตัว'],
  'What we use': ['사용하는 정보', 'ข้อมูลที่เราใช้'],
  'We use your phone number, email and location to rent you a vehicle, and your payment method to charge for the ride.':
    [
      '키보를 빌려 드리기 위해 휴대폰 번호, 이메일, 위치를 사용하고, 요금을 받기 위해 결제수단을 사용해요.',
      'เราใช้หมายเลขโทรศัพท์ อีเมล และตำแหน่งของคุณเพื่อให้เช่ารถ และใช้วิธีชำระเงินเพื่อคิดค่าบริการ',
    ],
  'Who else sees it': ['정보 제공', 'ผู้ที่ได้รับข้อมูล'],
  'Your payment provider gets what a payment needs. We never sell your data.': [
    '결제사에는 결제에 필요한 정보만 전달해요. 개인정보를 판매하지 않아요.',
    'ผู้ให้บริการชำระเงินได้รับเฉพาะข้อมูลที่จำเป็น เราไม่ขายข้อมูลของคุณ',
  ],
  'How long we keep it': ['보관 기간', 'ระยะเวลาเก็บข้อมูล'],
  'We keep receipts for as long as the law requires. Everything else is deleted with your account.': [
    '영수증은 법에서 정한 기간 동안 보관해요. 그 밖의 정보는 탈퇴할 때 삭제돼요.',
    'เราเก็บใบเสร็จตามที่กฎหมายกำหนด ข้อมูลอื่นจะถูกลบพร้อมบัญชี',
  ],
  'News and offers': ['소식과 혜택', 'ข่าวสารและข้อเสนอ'],
  'Mobile verification terms': ['휴대폰 본인확인 이용약관', 'ข้อกำหนดการยืนยันหมายเลขโทรศัพท์'],
  'Your mobile carrier confirms that the phone number is yours.': [
    '통신사가 본인 명의의 휴대폰 번호인지 확인해요.',
    'ผู้ให้บริการมือถือยืนยันว่าหมายเลขโทรศัพท์เป็นของคุณ',
  ],
  'Your name, date of birth, phone number and carrier.': [
    '이름, 생년월일, 휴대폰 번호, 통신사',
    'ชื่อ วันเกิด หมายเลขโทรศัพท์ และผู้ให้บริการมือถือ',
  ],
  'Only until the check is done.': ['본인확인이 끝날 때까지만 보관해요.', 'เก็บไว้จนกว่าจะยืนยันเสร็จเท่านั้น'],
  'Terms of location services': ['위치기반 서비스 이용약관', 'ข้อกำหนดบริการตามตำแหน่ง'],
  'Vehicles nearby': ['가까운 키보', 'รถใกล้คุณ'],
  'Your route': ['이동 경로', 'เส้นทางของคุณ'],
  'Your choice': ['선택', 'สิทธิ์ของคุณ'],
  'You can withdraw the permission in the settings of your device. The map then no longer shows where you are.': [
    '기기 설정에서 위치 권한을 끌 수 있어요. 그러면 지도에 내 위치가 표시되지 않아요.',
    'ปิดสิทธิ์ได้ในการตั้งค่าอุปกรณ์ แผนที่จะไม่แสดงตำแหน่งของคุณอีก',
  ],
  'Rental agreement': ['대여 약관', 'ข้อตกลงการเช่า'],
  'Before the ride': ['탑승 전', 'ก่อนขับขี่'],
  'Check brake, tires and lights. Please report what does not work.': [
    '브레이크, 타이어, 전조등을 확인하고, 이상이 있으면 신고해 주세요.',
    'ตรวจสอบเบรก ยาง และไฟ หากพบปัญหากรุณาแจ้งเรา',
  ],
  Return: ['반납', 'การคืนรถ'],
  'The rental ends once you have parked inside the service area and ended the ride in the app.': [
    '서비스 지역 안에 주차하고 앱에서 반납하면 대여가 끝나요.',
    'การเช่าสิ้นสุดเมื่อคุณจอดในพื้นที่ให้บริการและกดคืนรถในแอป',
  ],
  'Your responsibility': ['책임', 'ความรับผิดชอบของคุณ'],
  'Until then the vehicle is in your care. Please hand it to nobody else.': [
    '반납할 때까지 키보를 책임지고 이용해 주세요. 다른 사람에게 넘겨주지 마세요.',
    'ระหว่างนั้นรถอยู่ในความดูแลของคุณ กรุณาอย่าส่งต่อให้ผู้อื่น',
  ],

  // Insurance of boosters
  'Accident insurance, free with your booster': ['부스터를 사면 상해보험이 무료예요', 'ประกันอุบัติเหตุฟรีเมื่อซื้อบูสเตอร์'],
  'It covers accidents on a Kivo for 30 days after the purchase.': [
    '구매 후 30일 동안 키보를 타다 난 사고를 보장해요.',
    'คุ้มครองอุบัติเหตุขณะขับขี่ Kivo นาน 30 วันหลังซื้อ',
  ],
  'Kivo pays for it.': ['보험료는 키보가 내요.', 'Kivo เป็นผู้ชำระเบี้ยประกัน'],
  'Agree to the five points below, and it begins at once.': [
    '아래 다섯 가지에 동의하면 바로 시작돼요.',
    'ยอมรับห้าข้อด้านล่างแล้วเริ่มคุ้มครองทันที',
  ],
  'What it is about': ['안내', 'สาระสำคัญ'],
  'Who is responsible': ['책임', 'ผู้รับผิดชอบ'],
  'The insurer pays in case of an accident. Kivo takes out the insurance for you and pays for it.': [
    '사고가 나면 보험사가 보험금을 지급해요. 보험은 키보가 대신 가입하고 보험료도 내요.',
    'เมื่อเกิดอุบัติเหตุบริษัทประกันเป็นผู้จ่าย Kivo ทำประกันให้คุณและชำระเบี้ยประกัน',
  ],
  'Which data is needed': ['필요한 정보', 'ข้อมูลที่จำเป็น'],
  'Your name, date of birth and phone number, and the time of your rides.': [
    '이름, 생년월일, 전화번호, 탑승 시간이에요.',
    'ชื่อ วันเกิด หมายเลขโทรศัพท์ และเวลาที่ขับขี่',
  ],
  'What it is used for': ['이용 목적', 'วัตถุประสงค์'],
  'To make the contract, to check a claim and to pay it. It is used for nothing else.': [
    '보험 계약, 보험금 심사와 지급에만 사용해요.',
    'ใช้เพื่อทำสัญญา ตรวจสอบ และจ่ายค่าสินไหมเท่านั้น',
  ],
  'How long it is kept': ['보관 기간', 'ระยะเวลาเก็บข้อมูล'],
  'Until the insurance has ended and every claim is settled, and then for as long as the law requires.': [
    '보험이 끝나고 보험금 지급이 모두 끝날 때까지, 그 뒤에는 법에서 정한 기간 동안 보관해요.',
    'จนกว่าประกันสิ้นสุดและจ่ายค่าสินไหมครบถ้วน จากนั้นตามที่กฎหมายกำหนด',
  ],
  'If you do not agree': ['동의하지 않으면', 'หากไม่ยอมรับ'],
  'You are free to refuse. In that case the insurance cannot begin.': [
    '동의하지 않을 수 있어요. 이 경우 보험에 가입되지 않아요.',
    'คุณปฏิเสธได้ แต่ประกันจะไม่เริ่มคุ้มครอง',
  ],
  Questions: ['문의', 'สอบถาม'],
  'Our customer center can tell you more, and helps you to have your data corrected or deleted.': [
    '고객센터에서 자세히 안내해 드리고, 정보를 고치거나 삭제하는 것도 도와드려요.',
    'ศูนย์บริการลูกค้าให้ข้อมูลเพิ่มเติม และช่วยแก้ไขหรือลบข้อมูลของคุณ',
  ],
  'End of the document': ['문서의 끝이에요', 'จบเอกสาร'],
  'Protection of consumers': ['소비자 권익보호에 관한 사항', 'การคุ้มครองผู้บริโภค'],
  'You get the terms of the insurance before it begins, and can leave it at any time at no cost.': [
    '보험이 시작되기 전에 약관을 받고, 언제든지 비용 없이 해지할 수 있어요.',
    'คุณได้รับเงื่อนไขก่อนเริ่มคุ้มครอง และยกเลิกได้ทุกเมื่อโดยไม่มีค่าใช้จ่าย',
  ],
  'Collection and use of personal data': ['개인(신용)정보의 수집 이용에 관한 사항', 'การเก็บและใช้ข้อมูลส่วนบุคคล'],
  'The insurer collects only the data that the contract needs.': [
    '보험사는 계약에 필요한 정보만 수집해요.',
    'บริษัทประกันเก็บเฉพาะข้อมูลที่จำเป็นต่อสัญญา',
  ],
  'Inquiry of personal data': ['개인(신용)정보의 조회에 관한 사항', 'การสอบถามข้อมูลส่วนบุคคล'],
  'After an accident the insurer asks other insurers whether they pay for the same damage.': [
    '사고가 나면 보험사가 다른 보험사에 중복 보상 여부를 조회해요.',
    'หลังเกิดอุบัติเหตุ บริษัทประกันจะสอบถามบริษัทอื่นว่าจ่ายค่าเสียหายเดียวกันหรือไม่',
  ],
  'Passing on of personal data': ['개인(신용)정보의 제공에 관한 사항', 'การเปิดเผยข้อมูลส่วนบุคคล'],
  'Kivo passes your data on to the insurer, and to nobody else.': [
    '키보는 보험사에만 정보를 제공해요.',
    'Kivo ส่งข้อมูลให้บริษัทประกันเท่านั้น',
  ],
  'Group insurance': ['단체보험규약', 'ประกันกลุ่ม'],
  'Kivo insures its riders as a group. You join it with this consent.': [
    '키보는 이용자를 위해 단체보험에 가입해요. 동의하면 피보험자가 돼요.',
    'Kivo ทำประกันกลุ่มให้ผู้ขับขี่ คุณเข้าร่วมเมื่อยอมรับข้อตกลงนี้',
  ],

  // Titles and lines that several pages share
  'Frequently asked questions': ['자주 묻는 질문', 'คำถามที่พบบ่อย'],
  Membership: ['멤버십', 'สมาชิก'],
  Regulations: ['이용 규정', 'ข้อบังคับ'],
  Fare: ['요금', 'ค่าบริการ'],
  'Customer Center': ['고객센터', 'ศูนย์บริการลูกค้า'],
  Insurance: ['보험', 'ประกันภัย'],
  Chat: ['채팅 상담', 'แชท'],
  'Temporary lock': ['일시잠금', 'ล็อกชั่วคราว'],
  'Tow guide': ['견인 안내', 'คำแนะนำเรื่องการลากรถ'],
  'A vehicle that stands in the way is towed away, and the rider who left it there may have to pay for it.': [
    '통행에 방해되는 키보는 견인되고, 세워 둔 분이 비용을 부담해야 할 수 있어요.',
    'รถที่จอดกีดขวางจะถูกลากไป และผู้ที่จอดอาจต้องจ่ายค่าลาก',
  ],
  'Keep clear of crossings, bus stops, station exits and driveways.': [
    '횡단보도, 버스 정류장, 역 출입구, 차량 진출입로는 피해 주세요.',
    'กรุณาอย่าจอดใกล้ทางข้าม ป้ายรถเมล์ ทางออกสถานี และทางเข้าออกรถ',
  ],
  'Take a photo of the parked vehicle: it shows that you parked it properly.': [
    '주차한 키보를 찍어 주세요. 잘 세웠다는 증거가 돼요.',
    'ถ่ายรูปรถที่จอดไว้ เพื่อแสดงว่าคุณจอดเรียบร้อย',
  ],
  'A temporary lock is charged by the minute.': [
    '일시잠금 중에는 1분 단위로 요금이 나와요.',
    'การล็อกชั่วคราวคิดค่าบริการเป็นนาที',
  ],
  'Kivo Care': ['키보케어', 'Kivo Care'],
  'Kivo Care is insurance for your ride.': [
    '키보케어는 탑승할 때 드는 보험이에요.',
    'Kivo Care คือประกันสำหรับการขับขี่ของคุณ',
  ],
  'Safe mode': ['안전모드', 'โหมดปลอดภัย'],
  'In safe mode an e-scooter is slower, and an e-bike accelerates gently.': [
    '안전모드에서는 킥보드가 더 천천히 달리고, 전기자전거는 부드럽게 가속해요.',
    'ในโหมดปลอดภัย สกู๊ตเตอร์จะช้าลง และจักรยานไฟฟ้าจะเร่งอย่างนุ่มนวล',
  ],
  'Switch it on before you start, or on the riding screen while you ride.': [
    '탑승 전에 켜거나, 타는 동안 이용 화면에서 켤 수 있어요.',
    'เปิดก่อนเริ่มขับขี่ หรือเปิดบนหน้าจอระหว่างขับขี่',
  ],
  'Parking guide': ['주차방법', 'วิธีจอดรถ'],
  'In the light areas of the map you can end your ride.': [
    '지도의 밝은 지역에서 반납할 수 있어요.',
    'คืนรถได้ในพื้นที่สีอ่อนบนแผนที่',
  ],
  'In the red areas parking is not allowed.': ['붉은 지역에는 주차할 수 없어요.', 'ห้ามจอดในพื้นที่สีแดง'],
  'In the dark areas a return fee is charged.': ['어두운 지역에서는 반납비용이 부과돼요.', 'ในพื้นที่สีเข้มมีค่าคืนรถ'],
  'After an accident': ['사고가 났을 때', 'เมื่อเกิดอุบัติเหตุ'],
  'Stop in a safe place and see whether anybody is hurt. If so, call an ambulance first.': [
    '안전한 곳에 멈추고 다친 사람이 있는지 살펴 주세요. 있다면 먼저 구급차를 불러 주세요.',
    'หยุดในที่ปลอดภัยและดูว่ามีใครบาดเจ็บหรือไม่ หากมีให้เรียกรถพยาบาลก่อน',
  ],
  'Take photos of the place and the vehicle.': ['현장과 키보를 찍어 주세요.', 'ถ่ายรูปสถานที่และรถไว้'],
  'Then call us. We will tell you what the insurer needs.': [
    '그다음 전화해 주세요. 보험에 필요한 것을 알려 드려요.',
    'จากนั้นโทรหาเรา เราจะบอกว่าประกันต้องใช้อะไรบ้าง',
  ],
  'Terms of Service': ['서비스 이용약관', 'ข้อกำหนดการใช้บริการ'],
  'You pay for each ride when it ends, with the payment method that you have registered.': [
    '탑승이 끝날 때마다 등록한 결제수단으로 결제돼요.',
    'คุณชำระค่าบริการเมื่อสิ้นสุดการขับขี่แต่ละครั้งด้วยวิธีชำระเงินที่ลงทะเบียนไว้',
  ],
  'Ride alone and with a helmet, and park where others can pass.': [
    '혼자 헬멧을 쓰고 타고, 다른 사람이 지나갈 수 있게 주차해 주세요.',
    'ขับขี่คนเดียว สวมหมวกกันน็อก และจอดในที่ที่ผู้อื่นผ่านได้',
  ],
  'We only send you offers if you agree. You can ride without agreeing.': [
    '혜택 소식은 동의한 경우에만 보내 드려요. 동의하지 않아도 탈 수 있어요.',
    'เราส่งข่าวโปรโมชันเมื่อคุณยินยอมเท่านั้น ไม่ยินยอมก็ขับขี่ได้',
  ],
  'We use your location to show you vehicles nearby.': [
    '현재 위치로 가까운 키보를 보여 드려요.',
    'ตำแหน่งของคุณใช้แสดงรถที่อยู่ใกล้',
  ],
  'During a ride we record your route. It shows where you rode and parked.': [
    '탑승 중에는 이동 경로를 저장해서 어디로 이동하고 주차했는지 확인해요.',
    'ระหว่างขับขี่เราบันทึกเส้นทาง เพื่อทราบว่าคุณขับขี่และจอดที่ไหน',
  ],
  Back: ['뒤로', 'กลับ'],
} satisfies Record<string, Translated>;
