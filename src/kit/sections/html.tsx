import { HtmlText } from '../../ui/html/HtmlText.tsx';
import { Specimen } from '../SectionPage.tsx';

const news = `
<h2 style="color: red">Nowe godziny pracy</h2>
<p>Szanowni Państwo,<br>od <b>1&nbsp;stycznia</b> zmieniamy godziny pracy placówek. Szczegóły znajdą Państwo
<a href="https://www.bank.example/placowki">na stronie banku</a> i pod numerem <a href="tel:+48221234567">22&nbsp;123&nbsp;45&nbsp;67</a>.</p>
<ul><li>w dni powszednie 8:00–18:00,</li><li>w soboty 9:00–13:00.</li></ul>
<ol type="a"><li>Warszawa,</li><li>Kraków.</li></ol>
<table><tr><th>Usługa</th><th>Opłata</th></tr><tr><td>Przelew natychmiastowy</td><td>5,00 zł</td></tr></table>
<blockquote>Prosimy o wyrozumiałość.</blockquote>`;

const Html = () => (
  <>
    <Specimen title="News">
      <HtmlText html={news} />
    </Specimen>
    <Specimen title="A message that somebody typed">
      <HtmlText html={'Dzień dobry,\n\nkiedy otrzymam nową kartę?\n\nJoanna Wrońska'} />
    </Specimen>
  </>
);

export default { title: 'HTML', View: Html };
