import { TextHelper } from '@/core/TextHelper';
import { Description, Facts, WebsiteRow } from './Facts';
import { HeaderText } from './HeaderText';
import type { DetailsProps, HeaderProps } from './kinds';

export function BooksHeaderSection({ data, tintColor }: HeaderProps) {
  const { volumeInfo_authors: authors, volumeInfo_categories: subjects, volumeInfo_publishedDate: date } = data;
  return (
    <HeaderText
      title={data.title}
      authors={authors}
      lines={[subjects?.[0]]}
      kind="Book"
      detail={date?.split('-')[0]}
      tintColor={tintColor}
    />
  );
}

/** Splits a description into paragraphs. Catalogs provide it as one long line. */
const inParagraphs = (text: string) =>
  TextHelper.splitCapitalizedText(
    TextHelper.replaceMultipleWhitespaceWithLinebreaks(TextHelper.splitTextIntoParagraphs(text)),
  ).trimEnd();

export const BooksDetailsSection = ({ data, showMoreDetails }: DetailsProps) =>
  showMoreDetails ? (
    <BooksMoreDetailsSection data={data} />
  ) : (
    <Description text={data.description} format={inParagraphs} />
  );

export function BooksMoreDetailsSection({ data }: Pick<DetailsProps, 'data'>) {
  const pages = data.volumeInfo_pageCount || data.volumeInfo_printedPageCount;
  const numbers = data.volumeInfo_industryIdentifiers?.map(({ identifier }) => identifier).join(', ');
  return (
    <>
      <Facts
        facts={[
          ['Pages', pages],
          ['Publisher', data.volumeInfo_publisher],
        ]}
      />
      <Facts facts={[['Published Date', data.volumeInfo_publishedDate]]} />
      <Facts facts={[['ISBN', numbers]]} />
      <WebsiteRow url={data.volumeInfo_infoLink} />
    </>
  );
}
