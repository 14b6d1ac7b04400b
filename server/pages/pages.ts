export const page = (title: string, ...paragraphs: string[]) => `<!doctype html>
<html lang="en">
<meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1">
<meta name="color-scheme" content="light dark">
<script>
  // In a browser, the app passes the theme that its user has chosen.
  const theme = new URLSearchParams(location.search).get('theme');
  if (theme) document.querySelector('[name=color-scheme]').content = theme;
</script>
<title>${title} · Korvanta</title>
<style>
  body { box-sizing: border-box; font: 17px/1.55 Inter, system-ui, sans-serif; max-width: 40rem; margin: 0 auto; padding: 1.5rem 1.25rem 4rem }
  h1 { font-size: 1.7rem; line-height: 1.2 }
</style>
<h1>${title}</h1>
${paragraphs.map((text) => `<p>${text}</p>`).join('\n')}
</html>`;

const LOCAL = 'This is the local Korvanta service. It runs on this computer and doesn’t share your data with anyone.';

/**
 * Returns a page that leads from a phone's browser back to the app. It opens the app, or offers a link if the browser
 * doesn't allow that. `isQueryPassed` adds the page's own query and fragment to the link.
 */
export const backToApp = (link: string, isQueryPassed = false) => `<!doctype html>
<html lang="en">
<meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1">
<title>Korvanta</title>
<p><a href="${link}">Back to Korvanta</a></p>
<script>
  const link = document.querySelector('a');
  ${isQueryPassed ? 'link.href += location.search + location.hash;' : ''}
  location.replace(link.href);
</script>
</html>`;

const terms = page(
  'Terms of service',
  LOCAL,
  'Be kind, post only what is yours to post, and keep your password to yourself.',
  'An operator who offers this service to the public puts the terms that apply there on this page.',
);

const guidelines = page(
  'Community guidelines',
  'Recommend what you love, and say why.',
  'Disagree about the film, not about the person. Mark what gives the ending away.',
  'Something is wrong? Use "Report" in the menu of any post.',
);

export const pages: Record<string, string> = {
  // Providers redirect to this page after a sign-in on a phone.
  '/signed-in/app': backToApp('korvanta://signed-in', true),
  '/pages/terms.html': terms,
  '/terms-of-service': terms,
  '/privacy-policy': page(
    'Privacy policy',
    LOCAL,
    'What you enter and upload is kept in the folder ".data" of the project, passwords only as hashes. Delete this folder, and it is gone.',
    'When you add a link, the service fetches that page for its preview.',
  ),
  '/community-guidelines': guidelines,
  '/pages/community-guidelines': guidelines,
  '/pages/harbour-and-pine': page(
    'Harbour & Pine',
    'This bookshop is invented, like everybody who recommends things on this computer. The books are real.',
  ),
  '/pages/film-night': page('Film night', 'Friday at eight, on the sofa. Bring a blanket and an opinion.'),
  '/faq': page(
    'Questions and answers',
    '<b>Where do my saved titles go?</b> To My Stuff, sorted by what you did with them.',
    '<b>Who sees my lists?</b> Everybody, unless you make a list or your profile private.',
    '<b>I forgot my password.</b> Choose "Forgot Password?" on the sign-in screen. The local service prints the code in its terminal.',
  ),
  '/contact-us': page('Contact us', LOCAL, 'Feedback that you send from the app is kept beside your other data.'),
};
