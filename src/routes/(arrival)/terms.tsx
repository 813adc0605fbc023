export { TermsScreen as default } from '@/arrival/TermsScreen';
