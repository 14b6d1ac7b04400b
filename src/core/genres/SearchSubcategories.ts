export interface GenreFilter {
  title: string;
  /** The catalogs' genre names that belong to this filter. */
  subcategoryKeys: string[];
}

const filter = (title: string, ...subcategoryKeys: string[]): GenreFilter => ({ title, subcategoryKeys });

const screenplay = [
  filter('Action & Adventure', 'Action', 'Adventure', 'Action & Adventure'),
  filter('Animation', 'Animation'),
  filter('Comedy', 'Comedy'),
  filter('Crime', 'Crime'),
  filter('Documentary', 'Documentary'),
  filter('Drama', 'Drama'),
  filter('Fantasy', 'Fantasy', 'Sci-Fi & Fantasy'),
  filter('Historical', 'History'),
  filter('Horror', 'Horror'),
  filter('Musical & Dance', 'Music'),
  filter('Romance', 'Romance'),
  filter('Science Fiction', 'Science Fiction', 'Sci-Fi & Fantasy', 'Sci-Fi'),
  filter('Thriller', 'Thriller'),
  filter('War', 'War'),
  filter('Western', 'Western'),
];

const books = [
  filter(
    'Biographies & Memoirs',
    'Biography',
    'Memoir',
    'Autobiography',
    'Personal Memoirs',
    'Biography & Autobiography',
  ),
  filter('Business', 'Business', 'Business & Economics', 'Leadership', 'Marketing', 'Management', 'Entrepreneurship'),
  filter(
    'Children',
    'Child',
    'Child & Adolescent',
    'Child Abuse',
    'Child Development',
    'Child Rearing',
    'Child psychotherapy',
    'Children',
    'Children & Youth',
    'Children and animals',
    'Children with Special Needs',
    "Children's & Young Adult Literature",
    "Children's Health",
    "Children's Literature",
    "Children's Studies",
    "Children's audiobooks",
    "Children's literature",
    "Children's stories",
    'Children’s',
  ),
  filter('Cookbooks', 'Cooking'),
  filter('Crime & Mystery', 'Crime', 'Mystery', 'Crime & Mystery'),
  filter('Fiction', 'Fiction'),
  filter(
    'Health',
    'Health',
    'Health & Fitness',
    'Healthy Living',
    'Health & Healing',
    'Disease & Health Issues',
    'Mental Health',
    'Public Health',
    'Health Policy',
    'Health & Sexuality',
  ),
  filter('History', 'History'),
  filter('Humor', 'Humor'),
  filter('Literature', 'Literature', 'Philosophy', 'Classics', 'Poetry', 'Art'),
  filter('Nonfiction', 'Nonfiction'),
  filter('Romance', 'Romance'),
  filter('Science Fiction', 'Science Fiction', 'Sci-Fi & Fantasy', 'Sci-Fi'),
  filter('Travel', 'Travel'),
  filter('Young Adult Fiction', 'Young Adult Fiction'),
];

const podcasts = [
  filter('Arts', 'Arts'),
  filter('Business', 'Business'),
  filter('Comedy', 'Comedy'),
  filter('Society & Culture', 'Culture', 'Society', 'Society & Culture'),
  filter('Education', 'Education'),
  filter('Kids & Family', 'Family', 'Kids', 'Kids & Family'),
  filter('Health', 'Health'),
  filter('Hobbies', 'Hobbies'),
  filter('Music', 'Music'),
  filter('News', 'News'),
  filter('Science', 'Science'),
  filter('Spirituality', 'Spirituality'),
  filter('Sports', 'Sports'),
  filter('Technology', 'Technology'),
  filter('TV & Film', 'TV & Film'),
];

/** Genre filters for search and My Stuff, by category. */
export const SearchSubcategories: Readonly<Record<string, GenreFilter[]>> = {
  'TV & Movies': screenplay,
  Screenplay: screenplay,
  Books: books,
  Podcasts: podcasts,
  Tags: [],
  People: [],
};
