import { DetailItemList } from '../../features/approvals/DetailItemList.tsx';
import { PayloadItem } from '../../models/payload.ts';
import { Specimen } from '../SectionPage.tsx';

const items = [
  ['Rachunek odbiorcy', 'ACCOUNT', '12102010260000000201401234'],
  ['Rachunek zagraniczny', 'account', 'MT84MALT011000012345MTLCAST001S'],
  ['Data', 'DATE', '1767186000'],
  ['Przeglądarka', 'browser', 'CHROME'],
  ['System operacyjny', 'os', 'WINDOWS_10'],
  ['Urządzenie', 'os', 'Smart TV'],
  ['Adres IP', 'IP', '192.0.2.17'],
  ['E-mail', 'MAIL', 'biuro@bank.example'],
  ['Strona', 'URL', 'https://www.bank.example/oferta/konta-osobiste/konto-dla-ciebie?kampania=zima'],
  ['Miejsce', 'GEO', '52.2297,21.0122'],
  ['Zdjęcie', 'IMAGE_URL', 'https://bank.example/zdjecie.png'],
  ['Regulamin', 'HTML_URL', 'https://bank.example/regulamin.html'],
  ['Uwagi', 'TEXT', null],
] as const;

const Details = () => (
  <Specimen title="What the customer reads before he approves">
    <DetailItemList
      items={items.map(([title, format, value]) => new PayloadItem({ title, format, value }))}
    />
  </Specimen>
);

export default { title: 'Details', View: Details };
