import { useState } from 'react';
import { apiNotasClinicasTreinador } from '@/data/api';
import { nomeDado } from '@/data/api/ficheiros';
import { useCarregar } from '@/shell/carregar';
import { useI18n } from '@/shell/i18n';
import { Badge, Cartao, Icon, Pilha, Separador, Text, Toque } from '@/ui';
import { diaMesAno } from '@/ui/datas';
import { porPontos } from '@/ui/porPontos';
import { COR_DA_FISIO } from './regras';

/** What the guardian shared of the talk with the physiotherapist, behind a banner. Hidden after any failure. */
export function NotasClinicas({ atletaId }: { atletaId: string }) {
  const { t } = useI18n();
  const [abertas, setAbertas] = useState(false);
  const { dados, estado } = useCarregar(
    ['notas-clinicas', atletaId],
    ({ token }) => apiNotasClinicasTreinador(token, atletaId),
    { esquecer: true },
  );
  if (estado !== 'pronto' || !dados?.mensagens.length) return null;

  return (
    <Cartao cor={COR_DA_FISIO} tinta gap={0} style={{ padding: 0 }}>
      <Toque
        aria-expanded={abertas}
        onPress={() => setAbertas(!abertas)}
        style={{ flexDirection: 'row', alignItems: 'center', gap: 8, padding: 16 }}
      >
        <Text letra="forte" cor={COR_DA_FISIO} style={{ flex: 1 }}>
          {t('atleta.sharedClinicalNotes')}
        </Text>
        <Badge cor={COR_DA_FISIO} label={String(dados.mensagens.length)} style={CIRCULO} />
        <Icon name={abertas ? 'chevron-up' : 'chevron-down'} size={16} cor={COR_DA_FISIO} />
      </Toque>
      {abertas &&
        dados.mensagens.map(({ id, de, tipo, texto, anexo, em }) => (
          <Pilha key={id} gap={0}>
            <Separador />
            <Pilha gap={4} style={{ paddingHorizontal: 16, paddingVertical: 12 }}>
              <Text letra="detalhe" peso={700} cor={COR_DA_FISIO}>
                {porPontos(
                  de || t('atleta.physioTitle'),
                  diaMesAno(em),
                  tipo === 'recomendacao' && t('atleta.recommendation'),
                )}
              </Text>
              {!!texto && <Text letra="corpo">{texto}</Text>}
              {anexo && <Text letra="detalhe">{t('atleta.attachment', { nome: nomeDado(anexo.nome) })}</Text>}
            </Pilha>
          </Pilha>
        ))}
    </Cartao>
  );
}

const CIRCULO = {
  minWidth: 22,
  minHeight: 22,
  borderRadius: 11,
  paddingHorizontal: 5,
  justifyContent: 'center',
  alignSelf: 'center',
} as const;
